namespace Quillmoor.Engine;

/// <summary>The game's short sounds by name, for buttons and motions. The engine knows none of its own.</summary>
public interface ISoundCues
{
    void Play(string cue);
}
