using System.Reflection;
using Quillmoor.Api;
using Quillmoor.DataBind;
using Quillmoor.Protocol;
using Quillmoor.Server;

namespace Quillmoor.Desktop;

/// <summary>The texts and pictures that the code of game and server names by a constant.</summary>
sealed class CodeContentCheck : IContentCheck
{
    public string Name => "code";

    public static IEnumerable<NamedContentAttribute> Named =>
        new[] { typeof(Texts), typeof(GameContent) }.SelectMany(type => type.Assembly.GetCustomAttributes<NamedContentAttribute>());

    public IEnumerable<string> Mistakes() => MistakesIn(Named);

    public static IEnumerable<string> MistakesIn(IEnumerable<NamedContentAttribute> names) =>
        from named in names
        let problem = named.IsPicture ? ViewCheck.MissingPicture(named.Name) : MissingText(named.Name)
        where problem is not null
        select $"{named.Place}: {problem}";

    static string? MissingText(string key) => TextStringManager.Instance.Has(key) ? null : $"content/texts.csv has no '{key}'.";
}
