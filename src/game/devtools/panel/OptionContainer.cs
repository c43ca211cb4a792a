using System.ComponentModel;
using System.Runtime.CompilerServices;

namespace Quillmoor.Screens;

/// <summary>For the debug panel: each public property of a subclass is a control, each public parameterless method a button.</summary>
public abstract class OptionContainer : INotifyPropertyChanged
{
    public event Action<OptionContainer, string>? OptionChanged;
    public event PropertyChangedEventHandler? PropertyChanged;

    [UnusedByGame]
    public void OnPropertyChanged(string name)
    {
        OptionChanged.SafeInvoke(this, name);
        PropertyChanged?.Invoke(this, new(name));
    }
}

/// <summary>Where an option stands and what it is called. Options of the same priority keep the order in which they are written.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Method)]
public sealed class OptionAttribute(string category, string? label = null, int sort = 0, [CallerLineNumber] int line = 0) : Attribute
{
    public string Category => category;

    /// <summary>Without one, the member's name serves.</summary>
    public string? Label => label;
    public int Sort => sort;
    public int Line => line;

    public double Min { get; set; } = int.MinValue;
    public double Max { get; set; } = int.MaxValue;
    public double Step { get; set; } = 1;
}
