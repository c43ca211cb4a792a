/*
 * Plans the setter components that carry a player's input back to the view model. Compile picks
 * the attribute that shows the value, and WriteBack checks that it is bound to one plain value
 * before planning a setter for its path and type.
 */
namespace Quillmoor.DataBind;

/// <summary>The way back: what the player enters into an <c>Input</c> or a <c>Slider</c> is written to the value that it shows.</summary>
static class FieldCompiler
{
    public static void Compile(ElementDraft element)
    {
        if (element.Node.Kind == ElementKinds.Input) CompileInput(element);
        if (element.Node.Kind == ElementKinds.Slider)
            WriteBack(element, "value", (path, type) => () => new SliderSetter(type) { Path = path });
    }

    static void CompileInput(ElementDraft element)
    {
        bool atEnd = false;
        element.Read(
            "when", when => atEnd = when.Text == "end" ? true : throw new FormatException($"when=\"{when.Text}\": there is only \"end\"."));
        // The bound type chooses the setter: string or int, and any other type is an error.
        WriteBack(element, "text", (path, type) =>
            type == typeof(string) ? () => new TextMeshInputFieldSetter { Path = path, OnEnd = atEnd }
            : type == typeof(int) ? () => new TextMeshIntInputFieldSetter { Path = path, SetRange = true }
            : throw new FormatException($"An Input edits a string or an int, and '{path}' is a {type.Name}."));
    }

    static void WriteBack(ElementDraft element, string name, Func<string, Type, Func<Component>> setterFor)
    {
        // Without the attribute there is no path to write to, so no setter is planned.
        if (element.Node.Attributes.FirstOrDefault(attribute => attribute.Name == name) is not { } shown) return;
        element.Compilation.Attempt(shown.Origin, () =>
        {
            if (element.Parse(shown) is not ModelValue value)
                throw new FormatException($"'{name}' writes back, so it is one plain value: {{Name}}.");
            var makeSetter = setterFor(value.Path.ToString(), value.Type);
            // The setter is made inside the build step, so each built object gets a component of
            // its own.
            element.OnBuild(built => built.Add(makeSetter()));
        });
    }
}
