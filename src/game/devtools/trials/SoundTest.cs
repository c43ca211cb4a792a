namespace Quillmoor.Screens;

/// <summary>Plays one sound as a timeline would: from its bundle, by name.</summary>
public sealed class SoundTest : ToolPage<TrialPageContext>
{
    const string Sound = "Attack";

    public void Play() => Page.Status = SoundManager.Instance.PlaySE(Sound) is null ? Texts.Format("DEV_NO_SOUND", Sound) : Sound;

    protected override IEnumerator Load()
    {
        Page.Title = Texts.Get("DEV_SOUND");
        yield return SoundManager.Instance.LoadSE(Sound, _ => { });
        Page.Offer(Texts.Get("DEV_PLAY"), Play);
        Page.IsReady = true;
    }
}
