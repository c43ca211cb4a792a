namespace Quillmoor.Core;

/// <summary>The pieces of music that come with the program.</summary>
public enum BGMType
{
    None, Title, Main, Ingame, Quest, PvPMainMenu, PvP, Gacha, GachaProduction, Result, Boss, Defeat,
    IngameTiptoe, IngameSnow, IngameFestival, IngameWild, IngameSky,
    IngameSea, IngameNight, IngameCave, IngameAutumn, IngameDunes, IngameFen, IngameAurora, IngameStarsea,
}

/// <summary>The sound effects that come with the program.</summary>
public enum SEType
{
    Crack, GetNew, GetRare, Open, EggTap, Grow, MissionGet, Tap, Tap2, ButtonSelect, WaveStart, Attack, Buff, Crack2, Crack3, Clear, Win,
    LoseFailure, Debuff, Skill, GachaProduction1, GachaProduction2, GachaEgg, GachaEggIncubate, GachaResult, LoginBonusStamp,
    LimitOverText, LimitOverMonster, LimitOverDiamond, Evolution, SpecialAttack,
    Spell, Water, WaterAll, Fire, FireAll, Grass, GrassAll, Light, LightAll, Dark, DarkAll,
    Healing, HealingAll, Strength, StrengthAll, Weakness, WeaknessAll, Cure, Fall, FoeFall, Medal, Unlock, NewNature,
    GachaEggShake, Afterglow,
    Peck, Flap, Lash, Bump, Knock,
    BipedCall, BirdCall, BugCall, CapCall, FinnedCall, GolemCall, PuffCall, QuadCall, SerpentCall, ShellCall, WispCall, DragonCall,
    StoryFeathers, StoryQuill, StoryDew, StoryKnock, StoryYours,
    FireOrb, GrassOrb, LightOrb, DarkOrb,
    LightsOut, StoryWind, BossFall, BossLanding, ClearLand,
}
