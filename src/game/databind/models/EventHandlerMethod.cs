namespace Quillmoor.DataBind;

/// <summary>A view model's own handler of one event, as the generator hands it out.</summary>
public readonly struct EventHandlerMethod(int parameterCount, Action<Context, object?[]> call)
{
    public void Invoke(Context model, string path, object?[] arguments)
    {
        if (arguments.Length != parameterCount)
            throw new ArgumentException($"'{path}' of {model.GetType().Name} takes {parameterCount} arguments, not {arguments.Length}.");
        call(model, arguments);
    }
}
