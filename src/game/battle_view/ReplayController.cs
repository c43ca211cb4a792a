using System.Globalization;
using static Quillmoor.Api.Caches;

namespace Quillmoor.Screens;

/// <summary>Holds the replay of the battle that is being fought, and knows whether the server wants it.</summary>
public static class ReplayController
{
    static Recording Current => Stage.Service<Recording>();

    /// <summary>Where the battle scene writes the battle down. Before the first <see cref="Init"/>, nothing of that is kept.</summary>
    public static ReplayRecorder Recorder => Current.Recorder ?? new ReplayRecorder(Master);

    /// <summary>The text of the last <see cref="Save"/>.</summary>
    public static string EncodeString => Current.EncodeString;

    public static bool IsSendEnable => Current.IsSendEnable;

    public static void Init()
    {
        Current.IsSendEnable = User.IsSystemConfigRecordUser || IsListed(User.User.id);
        Current.Recorder = new ReplayRecorder(Master);
        foreach (int skillId in SkillFactory.DO_NOT_SHOW_CUTIN_SKILL_ID_LIST) Recorder.AddSkillModel(skillId);
    }

    public static void Save()
    {
        if (Current.Recorder is { } recorder) Current.EncodeString = ReplayFormat.Encode(recorder.ReplayData);
    }

    static bool IsListed(ulong userId) => Master.GetOperationConfigString("PVP_LOG_SEND_USER")
        .Split(',')
        .Any(entry => ulong.TryParse(entry, CultureInfo.InvariantCulture, out ulong listed) && listed == userId);

    sealed class Recording
    {
        public ReplayRecorder? Recorder { get; set; }
        public string EncodeString { get; set; } = "";
        public bool IsSendEnable { get; set; }
    }
}
