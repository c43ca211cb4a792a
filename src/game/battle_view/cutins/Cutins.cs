namespace Quillmoor.Screens;

/// <summary>The pictures that interrupt a battle. Each routine ends when its picture has gone.</summary>
/// <param name="anchor">Where they are shown.</param>
/// <param name="takeTap">Whether the player has tapped to go on; asking uses the tap up.</param>
public sealed class Cutins(SceneObject anchor, Func<bool> takeTap)
{
    const float WaveSeconds = 1.5f, PartySkillSeconds = 1.25f, SystemSeconds = 3;
    const string WaveCutinView = "WaveCutin", SystemCutinView = "SystemCutin";

    /// <summary>In game time, like the label's motion.</summary>
    const float LabelSeconds = 4;

    /// <summary>The game speed that the cut-ins' motions are written for.</summary>
    const float SpeedOfTheMotions = 2;

    bool isNextRequested;

    static ReadOnlySpan<int> SpecialMonsterIds => [56, 1383];

    /// <summary>Ends the skill cut-in that shows now, or else the next one.</summary>
    [UnusedByGame] public void Next() => isNextRequested = true;

    /// <param name="isKind">The skill harms nobody, and the monster smiles.</param>
    public IEnumerator EmitSkillCutin(MonsterModel monster, string skillName, BattleSide side, bool isKind = false)
    {
        SoundManager.Instance.PlaySE(SEType.Skill);
        var cutin = Portray(monster, skillName, side, isKind);
        var view = Views.Load("SkillCutin", cutin, anchor).Object;
        bool isOver = false;
        cutin.Play(() => isOver = true);
        yield return new WaitUntil(() => takeTap() || isOver || isNextRequested);
        isNextRequested = false;
        view.Destroy();
    }

    /// <param name="boss">The picture of the wave's boss, if it has one.</param>
    public IEnumerator CreateWaveCutin(WaveType type, string text, string boss)
    {
        SoundManager.Instance.PlaySE(SEType.WaveStart);
        var cutin = new IngameWaveCutinContext { CurrentWaveType = type, CutinMessage = text, BossAssetPath = boss };
        return Show(WaveCutinView, cutin, WaveSeconds);
    }

    /// <param name="leader">Announces what the enemies do together.</param>
    /// <param name="followsSpeed">Its seconds are those of the game, not real ones.</param>
    public IEnumerator EmitPartySkillCutin(MonsterModel leader, string skillName, bool isKind, bool followsSpeed)
    {
        SoundManager.Instance.PlaySE(SEType.Skill);
        return Show("PartySkillCutin", Portray(leader, skillName, BattleSide.Enemy, isKind), PartySkillSeconds, followsSpeed);
    }

    /// <summary>The same in a few words, while the battle goes on.</summary>
    public void LabelPartySkill(string skillName)
    {
        SoundManager.Instance.PlaySE(SEType.Skill);
        var label = new IngameWaveCutinContext
        {
            PartySkillHeader = Texts.Get(BattleTexts.EnemyPartySkillHeader),
            CutinMessage = skillName,
        };
        var view = Views.Load("PartySkillLabel", label, anchor).Object;
        Tween.DelayedCall(view, LabelSeconds, view.Destroy);
    }

    public IEnumerator CreateSystemCutin(IngameSystemCutinContext.CutinType type, string text) =>
        Show(SystemCutinView, new IngameSystemCutinContext { CurrentCutinType = type, CutinMessage = text }, SystemSeconds);

    static SkillCutinContext Portray(MonsterModel monster, string skillName, BattleSide side, bool isKind) => new()
    {
        AssetPath = monster.iconAssetName,
        SkillName = skillName,
        ElementType = monster.elementType,
        IsPlayer = side == BattleSide.Player,
        IsKind = isKind,
        IsSpecial = SpecialMonsterIds.Contains(monster.id),
    };

    IEnumerator Show(string name, Context cutin, float seconds, bool followsSpeed = false)
    {
        var view = Views.Load(name, cutin, anchor).Object;
        if (followsSpeed) view.GetInChildren<Animator>()?.Speed = SpeedOfTheMotions;
        var time = new WaitForSeconds(seconds, unscaled: !followsSpeed);
        yield return new WaitWhile(() => time.KeepWaiting && !ResultPlayer.IsSkipping);
        view.Destroy();
    }
}
