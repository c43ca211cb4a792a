namespace Quillmoor.Screens;

/// <summary>Several monsters in one line of text.</summary>
public static class MonsterNames
{
    /// <summary>"Sameko ×2, Inabi and 3 more"; empty for nobody.</summary>
    /// <param name="monsters">Each once for every copy.</param>
    /// <param name="most">How many kinds are named.</param>
    public static string List(IEnumerable<MonsterModel> monsters, int most)
    {
        var kinds = monsters.GroupBy(monster => monster.GetName()).ToList();
        var names = kinds.Take(most).Select(kind => kind.Count() > 1 ? $"{kind.Key} ×{kind.Count()}" : kind.Key);
        string list = string.Join(Texts.Get("LIST_SEPARATOR"), names);
        int others = kinds.Skip(most).Sum(kind => kind.Count());
        return others > 0 ? Texts.Format("LIST_AND_OTHERS", list, others) : list;
    }
}
