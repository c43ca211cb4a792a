using System.Diagnostics;
using Quillmoor.Battle;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>Whole battles: five against five in three waves, with every monster of the game taking its turn.</summary>
sealed class BattleMeasure : IMeasure
{
    const int PartySize = 5;
    const int Battles = 150;
    const int MostCores = 8;

    // So many that the last job, for which the other cores wait, hardly counts.
    const int JobsPerCore = 12;

    // The party is the stronger, so that it lives to see the third wave.
    const int PartyLevel = 70;
    const int EnemyLevel = 50;

    public string Name => "battles";
    public bool IsBatch => true;

    public IEnumerable<Figure> Take()
    {
        var content = GameContent.Load(ContentSource.Folder, DateTimeOffset.UnixEpoch);
        var sparring = new Sparring(content.Monsters, Console.Error.WriteLine);
        int[] species = [.. content.Monsters.Species.Select(monster => monster.id)];
        var matches = Enumerable.Range(0, Battles).Select(number => Match(species, number, content.Quests)).ToArray();
        int cores = Math.Min(MostCores, Environment.ProcessorCount);

        int actions = FightAll(sparring);
        double perSecond = Battles / Timing.Seconds(() => FightAll(sparring));
        yield return new Figure($"battles of {actions / Battles} actions a second, on one core", perSecond, "/s", AtLeast: 1000);

        // Cores that are shared or busy speed nothing up by eight, so the bound is what they do for bare arithmetic.
        double bareSpeedUp = SpeedUp(Arithmetic, cores);
        yield return new Figure($"on {cores} cores, to one", SpeedUp(() => FightAll(sparring), cores), AtLeast: 0.75 * bareSpeedUp);
        yield return new Figure("the same for bare arithmetic", bareSpeedUp);
        yield return new Figure("time that all cores stand still for the collector", PausePercent(() => FightAll(sparring), cores), "%");

        var meter = new AllocationMeter();
        var metered = new Sparring(content.Monsters, Console.Error.WriteLine) { Watch = meter.Watch };
        FightAll(metered);
        meter.Bytes = 0;
        FightAll(metered);
        yield return new Figure("allocated for one action, results included", meter.Bytes / (double)actions, "bytes", AtMost: 1000);

        int FightAll(Sparring ring) => matches.Index().Sum(match => ring.Fight(match.Item.Party, match.Item.Course, match.Index).Actions);
    }

    // All cores go first: they call the work so often that the compiler has done its best when one core's turn comes.
    static double SpeedUp(Action work, int cores) => JobsPerCore * cores / Timing.Ratio(() => Spread(work, cores), work);

    static double PausePercent(Action work, int cores)
    {
        var (pausedBefore, watch) = (GC.GetTotalPauseDuration(), Stopwatch.StartNew());
        while (watch.Elapsed.TotalSeconds < 1) Spread(work, cores);
        return 100 * (GC.GetTotalPauseDuration() - pausedBefore) / watch.Elapsed;
    }

    static void Spread(Action work, int cores) =>
        Parallel.For(0, JobsPerCore * cores, new() { MaxDegreeOfParallelism = cores }, _ => work());

    static void Arithmetic()
    {
        var chance = new SeededChance(seed: 1);
        for (int i = 0; i < 1_000_000; i++) chance.Fraction();
    }

    static (MonsterAtLevel[] Party, Course Course) Match(int[] species, int number, QuestTables tables)
    {
        var waves = Enumerable.Range(1, 3).Select(wave => new Wave { waveNumber = wave, enemies = Five(wave, EnemyLevel) });
        return (Five(0, PartyLevel), new Course([.. waves.Select(wave => wave.ToInfo(tables.Adjusts))], TurnLimit: 99, TurnSkills: []));

        // In steps of seven, since neighbours in the table are forms of one monster.
        MonsterAtLevel[] Five(int group, int level) =>
        [
            .. Enumerable.Range(group * PartySize, PartySize)
                .Select(place => new MonsterAtLevel(species[(number + 7 * place) % species.Length], level)),
        ];
    }

    /// <summary>Sums up what the steps of battles allocate, but for those in which a party or wave is built.</summary>
    sealed class AllocationMeter
    {
        long last;

        public long Bytes { get; set; }

        public void Watch(BattleContext context)
        {
            long now = GC.GetAllocatedBytesForCurrentThread();
            if (context.ResultQueue.Peek() is not PartyChangeResult) Bytes += now - last;
            last = now;
        }
    }
}
