using System.Runtime.ExceptionServices;

namespace Quillmoor.Server;

/// <summary>Finds wrong references, missing pictures and unfair numbers in content/tables.</summary>
public static class ContentCheck
{
    /// <summary>Each mistake as "File.csv(line): what is wrong"; none if all is well.</summary>
    /// <param name="pictures">The files of the pack, which must hold the pictures that the tables name; null leaves them unchecked.</param>
    public static IReadOnlyList<string> Run(string contentFolder, DateTimeOffset now, IReadOnlySet<string>? pictures = null)
    {
        try
        {
            var findings = new Findings(GameContent.Load(contentFolder, now));
            findings.Mistakes.AddRange(LanguageCheck.MistakesIn(Path.Combine(contentFolder, "tables")));
            List<Action> checks =
            [
                () => new MonsterCheck(findings).Run(),
                () => new QuestCheck(findings).Run(),
                () => new GachaCheck(findings).Run(),
                () => new HomeCheck(findings).Run(),
                () => new ExchangeCheck(findings).Run(),
                () => new StaminaCheck(findings).Run(),
                () => new OtherPlayerCheck(findings).Run(),
                () => new MatchCheck(findings).Run(),
                () => new ArenaCheck(findings).Run(),
                () => new SupplyCheck(findings).Run(),
                () => new FigureCheck(findings).Run(),
                () => new SettingNumberCheck(findings).Run(),
            ];
            if (pictures is not null) checks.Add(() => new PictureCheck(findings, pictures).Run());

            // One that stumbles over a missing row says less than the one that finds it missing.
            var stumbles = checks.Select(Try).OfType<Exception>().ToList();
            if (findings.Mistakes.Count == 0 && stumbles.Count > 0) ExceptionDispatchInfo.Throw(stumbles[0]);
            return findings.Mistakes;
        }
        catch (TableException mistake)
        {
            return [mistake.Message];
        }
    }

    static Exception? Try(Action check)
    {
        try
        {
            check();
            return null;
        }
        catch (Exception stumble)
        {
            return stumble;
        }
    }
}
