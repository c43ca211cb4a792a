namespace Quillmoor.Server;

/// <summary>Finds wrong references and unfair numbers in content/tables.</summary>
public static class ContentCheck
{
    /// <summary>Each mistake as "File.csv(line): what is wrong"; none if all is well.</summary>
    public static IReadOnlyList<string> Run(string contentFolder, DateTimeOffset now)
    {
        try
        {
            var findings = new Findings(GameContent.Load(contentFolder, now));
            new MonsterCheck(findings).Run();
            new QuestCheck(findings).Run();
            new GachaCheck(findings).Run();
            new HomeCheck(findings).Run();
            return findings.Mistakes;
        }
        catch (TableException unreadable)
        {
            return [unreadable.Message];
        }
    }
}
