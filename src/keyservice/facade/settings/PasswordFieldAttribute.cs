/*
 * Marks a field or property whose text an editor should hide. Each one-argument constructor sets
 * its own option and leaves the other at its default.
 */
namespace Nimbrel.Settings;

/// <summary>Asks an editor to hide a setting's text.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class PasswordFieldAttribute() : Attribute
{
    public PasswordFieldAttribute(bool showPartialPreview) : this() => ShowPartialPreview = showPartialPreview;

    public PasswordFieldAttribute(string placeholder) : this() => Placeholder = placeholder;

    public bool ShowPartialPreview { get; } = true;
    public string Placeholder { get; } = "Enter password...";
}
