using System.Reflection;

namespace Quillmoor.Server;

/// <summary>
/// Makes a method the answer to a path. Its class is made for each request: with the <see cref="Player"/> if it needs a login,
/// else with the <see cref="Transaction"/>. It takes the request record, if it reads any, and returns the answer's, if there is any.
/// One that is long and the same for everybody may be kept as a <see cref="WrittenAnswer"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
abstract class RouteAttribute(string method, string path) : Attribute
{
    public string Method => method;

    public string Path => path;
}

/// <inheritdoc/>
sealed class GetAttribute(string path) : RouteAttribute("GET", path);

/// <inheritdoc/>
sealed class PostAttribute(string path) : RouteAttribute("POST", path);

/// <inheritdoc/>
sealed class DeleteAttribute(string path) : RouteAttribute("DELETE", path);

/// <summary>The endpoints of this class exist only on a server that was started for developers.</summary>
[AttributeUsage(AttributeTargets.Class)]
sealed class ForDevelopersAttribute : Attribute;

/// <summary>One path that the server answers.</summary>
sealed class Endpoint(ConstructorInfo group, MethodInfo handler)
{
    public bool NeedsLogin { get; } = group.GetParameters()[0].ParameterType == typeof(Player);

    public Type? RequestType { get; } = handler.GetParameters().SingleOrDefault()?.ParameterType;

    public static Dictionary<(string Method, string Path), Endpoint> FindAll(bool forDevelopers) =>
        (from type in typeof(Endpoint).Assembly.GetTypes()
         where forDevelopers || !type.IsDefined(typeof(ForDevelopersAttribute))
         from handler in type.GetMethods()
         let route = handler.GetCustomAttribute<RouteAttribute>()
         where route is not null
         select KeyValuePair.Create((route.Method, route.Path), new Endpoint(type.GetConstructors().Single(), handler))).ToDictionary();

    public WrittenAnswer Answer(object caller, object? request)
    {
        object? answer =
            handler.Invoke(group.Invoke([caller]), BindingFlags.DoNotWrapExceptions, null, request is null ? [] : [request], null);
        return answer as WrittenAnswer ?? new WrittenAnswer(answer is null ? "{}" : WireJson.Write(answer));
    }
}
