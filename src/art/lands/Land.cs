namespace Quillmoor.Art;

/// <summary>A kind of thing that stands in a land, and the colours it comes in.</summary>
sealed record Growth(Action<Pen, Colour> Draw, params Colour[] Colours)
{
    public void Plant(Pen pen, Knot foot, double size, int variety)
    {
        using (pen.At(foot, size)) Draw(pen, Colours[variety % Colours.Length]);
    }
}

/// <summary>
/// One of the countries of the moor: colours from the top of the sky down to the nearest ground, and what grows there.
/// Its air, skyline, landmark and floor should tell it from all others without any colour.
/// </summary>
sealed record Land(Colour[] Sky, Colour[] Hills, Colour[] Ground, Colour Path, Growth Tall, params Growth[] Small)
{
    public static readonly IReadOnlyDictionary<string, Land> All = Seeded(new()
    {
        ["meadow"] = new([0x6CC3EA, 0xB4E6F2, 0xFDF3D4], [0xA8DDD2, 0x94D494], [0xCDEB98, 0xA4D97A, 0x72BC62], 0xF8E6B4,
            new(Scenery.Tree, 0x86CF78, 0x74C474), Wildflowers, new(Scenery.Tuft, 0x6FB856, 0x7FC562))
        {
            Lushness = 1.6,
            Find = Finds.Picnic,
            Floor = Floors.PathAndBrook,
            Light = Lights.CloudShadows,
            Landmark = new(Landmarks.Windmill, 0xF08A6C),
        },
        ["forest"] = new([0x7CCFC0, 0xC4EEC8, 0xF6F8C8], [0x86C8A8, 0x5FB088], [0xA8DA8C, 0x7CC27A, 0x529E68], 0xE0D4A0,
            new(Scenery.Trunk, 0x9C8068, 0x8C7868), new(Scenery.Tuft, 0x4F9F5F), new(Scenery.Glimmer, 0xF6FFC0), Wildflowers)
        {
            Air = Skies.Sunbeams,
            Skyline = Skylines.Woods,
            Find = Finds.Letterbox,
            Floor = Floors.Glade,
            Light = Lights.Beams,
            Landmark = new(Wonders.GreatMushroom, 0xF0946C),
            Density = .5,
            Clearing = 0xDAF0B0,
        },
        ["sea"] = new([0x5CB8F0, 0xA8E0F6, 0xE9F8EE], [0x4FA8E0, 0x74D0E0], [0xFFF3CE, 0xF8E2B0, 0xEBCB94], 0xFFFAE6,
            new(Scenery.Palm, 0x5FBF7A), new(Scenery.Pebble, 0xFFC0C4, 0xC4DCE8, 0xE0C49C), new(Scenery.Tuft, 0xA8CC84))
        {
            Air = Skies.Towers,
            Skyline = Skylines.Sea,
            Tide = .1,
            Find = Finds.MessageInBottle,
            Floor = Floors.Shore,
            Light = Lights.Glitter,
            Landmark = new(Landmarks.Lighthouse, 0xF07A6C),
            Density = .6,
            Clearing = 0xF8E4B4,
            Verge = Scenery.Boulders,
        },
        ["ember"] = new([0xF59270, 0xFFBE84, 0xFFE6B0], [0xE09A80, 0xC4746A], [0xEEB690, 0xD49478, 0xA86868], 0xF8D8A8,
            new(Scenery.Basalt, 0xA8605C, 0x985460), new(Scenery.Pebble, 0x9C6064), new(Scenery.Glimmer, 0xFFD05C))
        {
            Air = Skies.Smoke,
            Skyline = Skylines.Crags,
            Find = Finds.FriedEgg,
            Tide = 0.06,
            Floor = Floors.Fissures,
            Light = Lights.Embers,
            Landmark = new(Wonders.GreatVolcano, 0xA8545C),
            Density = 0,
            Lushness = 0.8,
            Clearing = 0xF4DCC8,
            Verge = Scenery.Boulders,
        },
        ["snow"] = new([0x94C8F0, 0xCCE6F8, 0xF6FBFF], [0xD3E4F6, 0xB5D6EE], [0xFAFDFF, 0xE2F0FA, 0xBAD6F0], 0xC4DEF4,
            new(Scenery.Fir, 0x6FAEC0, 0x7FBCC0), new(Scenery.Pebble, 0xB0C8E4), new(Scenery.Glimmer, Palette.White))
        {
            Air = Skies.Snowfall,
            Skyline = Skylines.Alps,
            Find = Finds.SnowMonster,
            Floor = Floors.Ice,
            Light = Lights.SnowLight,
            Landmark = new(Wonders.FrozenFall, 0x9CD4F0),
            Lushness = 0.6,
            Clearing = 0xE4F0FC,
            Verge = Scenery.Drift,
        },
        ["cave"] = new([0x54468C, 0x8A70BC, 0xD3B5E8], [0x9478C4, 0x7660A8], [0xB4A0D8, 0x9482C2, 0x6A5A9E], 0xF0E0EC,
            new(Scenery.Crystals, 0xC7A6FF, 0x8FD0FF, 0xFFB8E0), new(Scenery.Pebble, 0x7464A8), new(Scenery.Glimmer, 0xBFEAFF, 0xFFD0EC))
        {
            Air = Skies.Gleam,
            Skyline = Skylines.Columns,
            Find = Finds.Minecart,
            Tide = 0.08,
            Floor = Floors.Pools,
            Light = Lights.Skylight,
            Landmark = new(Wonders.GreatCrystal, 0xB8A0FF),
            Density = .6,
            Clearing = 0xCDEBF0,
            Verge = Scenery.Boulders,
        },
        ["night"] = new([0x35317C, 0x6858B0, 0xB898DC], [0x7464B8, 0x585AA4], [0x8C9CD0, 0x6E7CBC, 0x4E529A], 0xF0ECD8,
            new(Scenery.Nightbell, 0xC8B4FF, 0xFFD4F0), new(Scenery.Tuft, 0x5864A8), new(Scenery.Glimmer, 0xFFF0A8),
            new(Scenery.Flower, 0xDCD0FF))
        {
            Air = Skies.Starfall,
            MoonAt = (.17, .42),
            Find = Finds.Telescope,
            Floor = Floors.Craters,
            Light = Lights.Moonbeams,
            Landmark = new(Wonders.FallenStar, 0xFFE48C),
            Density = .6,
            Clearing = 0xC4E8E4,
        },
        ["sky"] = new([0x7CB4F4, 0xC8D4FA, 0xFFE8D8], [0xFFF0F0, 0xF6E0F0], [0xFFFCF4, 0xFBEEE8, 0xE6D4F0], 0xFFE6A8,
            new(Scenery.Pillar, 0xE6D4EC), new(Scenery.Glimmer, 0xFFD878), new(Scenery.Pebble, 0xEADCF4))
        {
            Air = Skies.Rainbow,
            Skyline = Skylines.Billows,
            Find = Finds.Washing,
            Tide = 0.1,
            Floor = Floors.Puffs,
            Landmark = new(Wonders.CloudStair, 0xC8C4F0),
            Density = .6,
            Lushness = 0.5,
            Clearing = 0xD4E2FF,
            Verge = Scenery.CloudBank,
        },
        ["autumn"] = new([0x84C4E4, 0xD8E8DC, 0xFFECC4], [0xE8C49C, 0xE0A070], [0xF0D890, 0xDCB46C, 0xB88850], 0xFCECC0,
            new(Scenery.Tree, 0xE8684C, 0xF49C40, 0xF0C448), new(Scenery.Tuft, 0xC09850), new(Scenery.Flower, 0xE8684C, 0xF8A850))
        {
            Skyline = Skylines.Vale,
            Find = Finds.TailInLeaves,
            Floor = Floors.Steps,
            Light = Lights.FallingLeaves,
            Landmark = new(Landmarks.AcornGate, 0xE8684C),
            Density = .5,
            Clearing = 0xF8ECC0,
        },
        ["dunes"] = new([0x68B8E8, 0xBCE0EC, 0xFFF0CC], [0xF8DCA8, 0xF0C488], [0xFCE4A8, 0xF0C880, 0xD8A464], 0xFFF4D4,
            new(Scenery.Cactus, 0x8CBC80, 0x9CC488), new(Scenery.Pebble, 0xD0A070), new(Scenery.Tuft, 0xB8B870))
        {
            Air = Skies.GreatSun,
            Skyline = Skylines.Dunes,
            Find = Finds.Signpost,
            Floor = Floors.Ripples,
            Landmark = new(Wonders.WhistlingRock, 0xDC9C6C),
            Density = .6,
            Lushness = 0.7,
            Clearing = 0xFCF0D0,
            Verge = Scenery.Boulders,
        },
        ["fen"] = new([0x8CB4C4, 0xC4DCD8, 0xECF4E4], [0xB4D0C8, 0x8CBCAC], [0xA4D0B4, 0x78B4A0, 0x548C88], 0xBCE4EC,
            new(Scenery.Willow, 0x78B498, 0x8CC0A4), new(Scenery.Tuft, 0x4C8C78),
            new(Scenery.Glimmer, 0xE8FFE0), new(Scenery.Flower, 0xC8BCF4))
        {
            Air = Skies.Mist,
            Skyline = Skylines.Reeds,
            Find = Finds.FishingRod,
            Tide = 0.09,
            Floor = Floors.Boardwalk,
            Light = Lights.MistBanks,
            Landmark = new(Landmarks.Belfry, 0xB4BCB8),
            Density = .5,
            Clearing = 0xDCF0DC,
        },
        ["aurora"] = new([0x2C3C80, 0x3C9CA8, 0xA8F0CC], [0x84B4D4, 0x6C94C8], [0xD4E8F8, 0xACC8EC, 0x7C98D0], 0xECF8FC,
            new(Scenery.Crystals, 0xA8E4F8, 0xC4F4E4), new(Scenery.Pebble, 0x94B0DC), new(Scenery.Glimmer, 0xC8FFE4, Palette.White))
        {
            Air = Skies.Aurora,
            Skyline = Skylines.Icebergs,
            Find = Finds.Igloo,
            Tide = 0.08,
            Floor = Floors.Floes,
            Light = Lights.AuroraSheen,
            Landmark = new(Landmarks.FrozenShip, 0xB4DCF4),
            Density = .4,
            Lushness = 0.6,
            Clearing = 0xE4F4FC,
            Verge = Scenery.Boulders,
        },
        ["starsea"] = new([0x28246C, 0x7C54B0, 0xFFB8A8], [0xB888C8, 0x8C70C0], [0xD8C4EC, 0xB09CDC, 0x7C6CBC], 0xFFE8B0,
            new(Scenery.Pillar, 0xF0DCB4, 0xD8C8F0), new(Scenery.Glimmer, 0xFFE890, Palette.White), new(Scenery.Glimmer, 0xFFC8E0))
        {
            Air = Skies.Whirl,
            Skyline = Skylines.Sea,
            Find = Finds.PaperBoat,
            Floor = Floors.Rings,
            Light = Lights.Reflections,
            Landmark = new(Landmarks.RingGate, 0xE8C478),
            Density = .6,
            Lushness = 0.5,
            Clearing = 0xE8D8FC,
            Verge = Scenery.CloudBank,
        },
        ["tourney"] = new([0x78B0E8, 0xFFD8A8, 0xFFEEC0], [0xD8C0A8, 0xB4C880], [0xDCE490, 0xB8CC70, 0x88A85C], 0xF8DCA0,
            new(Scenery.Pennant, 0x4F9CE0, 0xFFC83D, 0xEC5A72), new(Scenery.Tuft, 0x90B058), Wildflowers)
        {
            Air = Skies.Balloons,
            Skyline = Skylines.Stands,
            Find = Finds.Podium,
            Floor = Floors.Lawn,
            Lushness = 0.25,
            Clearing = 0xF0ECB0,
        },
        ["festival"] = new([0x4C3890, 0xA868B8, 0xFFC098], [0x9868B4, 0x7454A4], [0xC09CD0, 0x9C78C0, 0x684C9C], 0xFFDC8C,
            new(Scenery.Tent, 0x8F63DC, 0xEE6FA0), new(Scenery.Glimmer, 0xFFD878, 0xFFC0E0), new(Scenery.Pebble, 0x9070B8))
        {
            Air = Skies.Lanterns,
            MoonAt = (.83, .57),
            Find = Finds.LostBalloon,
            Floor = Floors.Paving,
            Light = Lights.LanternLight,
            Landmark = new(Landmarks.GreatTent, 0xE8709C),
            Lushness = 0.3,
            Clearing = 0xFFECD0,
        },
    });

    /// <summary>The same for every picture of this land, and different in each.</summary>
    public int Seed { get; private init; }

    public Action<Pen, Landscape> Air { get; init; } = Skies.Clouds;

    public Action<Pen, Landscape> Skyline { get; init; } = Skylines.Hills;

    public Action<Pen, Landscape> Floor { get; init; } = Floors.Plain;

    public Action<Pen, Landscape> Light { get; init; } = Lights.None;

    public Growth? Landmark { get; init; }

    /// <summary>A small thing that one finds at the second look.</summary>
    public Action<Pen> Find { get; init; } = Finds.Nothing;

    /// <summary>How much grows or lies on the ground, compared with the meadow.</summary>
    public double Lushness { get; init; } = 1;

    /// <summary>What frames a battle in the lower corners.</summary>
    public Action<Pen, Colour> Verge { get; init; } = Scenery.Bush;

    /// <summary>The share of the ground that lies under water, beyond the beach.</summary>
    public double Tide { get; init; }

    /// <summary>Without what would draw the eye from something great that is put there.</summary>
    public Land Quiet => this with { Landmark = null, Find = Finds.Nothing, Floor = Floors.Plain, Light = Lights.None, Tide = 0 };

    /// <summary>
    /// Where the moon stands behind a screen, from the picture's corner (0, 0) to the right end of the horizon (1, 1): mostly between the title
    /// and the buttons, but at the festival beside the winner's crown.
    /// </summary>
    public Knot MoonAt { get; init; } = (.64, .42);

    /// <summary>The light that lies on the ground where monsters fight.</summary>
    public Colour Clearing { get; init; } = 0xE2F4AC;

    /// <summary>How many tall things stand there, compared with the meadow.</summary>
    public double Density { get; init; } = 1;

    static Dictionary<string, Land> Seeded(Dictionary<string, Land> lands) =>
        lands.ToDictionary(land => land.Key, land => land.Value with { Seed = land.Key.Sum(letter => letter) });

    static Growth Wildflowers => new(Scenery.Flower, Palette.White, 0xFFD6E2, 0xFFF2B0);
}
