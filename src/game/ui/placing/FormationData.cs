namespace Quillmoor.UI;

/// <summary>The pictures of a formation that the game draws, each with distances of its own.</summary>
public enum FormationPicture { Battle, PartySelect, PartyEdit, Icon }

/// <summary>Where the members of a formation stand: two lines, counted from the middle between them, y upwards.</summary>
public sealed class FormationData
{
    FormationData(Vector2[] positions) => Positions = positions;

    /// <summary>By slot: the vanguard first. In battle it stands on the right, as on the player's side.</summary>
    public IReadOnlyList<Vector2> Positions { get; }

    public static FormationData Of(FormationPicture picture, FormationModel formation) =>
        Of(picture, formation.vanguardNumber, formation.rearguardNumber);

    public static FormationData Of(FormationPicture picture, int vanguardNumber, int rearguardNumber)
    {
        var (toVanguard, step, longestLine) = Distances(picture);
        return new([.. Line(vanguardNumber, toVanguard), .. Line(rearguardNumber, -toVanguard)]);

        IEnumerable<Vector2> Line(int count, Vector2 middle)
        {
            float squeeze = Math.Min(1, (longestLine - 1f) / Math.Max(1, count - 1));
            return Enumerable.Range(0, count).Select(place => middle + step * squeeze * (place - (count - 1) / 2f));
        }
    }

    /// <summary>The same places for those who face the other way.</summary>
    public FormationData Mirrored() => new([.. Positions.Select(position => position with { X = -position.X })]);

    /// <summary>A line of more members than the longest moves closer together.</summary>
    static (Vector2 ToVanguard, Vector2 Step, float LongestLine) Distances(FormationPicture picture) => picture switch
    {
        FormationPicture.Battle => (new(80, 0), new(0, -244), 3.26f),
        FormationPicture.PartySelect => (new(0, 102), new(236, 0), 3),
        FormationPicture.PartyEdit => (new(0, 76), new(168, 0), 4),
        FormationPicture.Icon => (new(0, 11), new(18, 0), 4),
    };
}
