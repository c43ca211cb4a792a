namespace Quillmoor.Tests;

// A made-up shop, with one endpoint of each sort.
public sealed class ShopRequest : ApiRequest
{
    public string ids = "";
    public int count;
}

public sealed class ShopResponse
{
    public int gold;
}

public abstract class ShopApi : ApiBase<ShopRequest, ShopResponse>
{
    protected ShopApi()
    {
        Failed = _ => Trace.Add("failed");
        Completed = () => Trace.Add("completed");
    }

    public List<string> Trace { get; } = [];

    /// <summary>Calls the ordinary way, as a screen would.</summary>
    public IEnumerator Screen()
    {
        yield return SendRequest(answer => Trace.Add($"shown {answer.gold}"), cleanUp: () => Trace.Add("cleaned"));
        Trace.Add("went on");
    }

    protected override void OnSuccess(ShopResponse answer) => Trace.Add("cached");
}

[ApiPath("/shop/buy", HttpMethod.POST)]
public sealed class BuyApi : ShopApi;

[ApiPath("/shop/greet", HttpMethod.POST)]
public class GreetApi : ShopApi
{
    protected internal override bool CountsWhenLate => true;
}

[ApiPath("/shop/file", HttpMethod.POST)]
public sealed class FileApi : GreetApi
{
    protected internal override bool NeedsMasterData => false;
}

[ApiPath("/shop/list", HttpMethod.GET, authorized: false)]
public sealed class ListApi : ShopApi;

[ApiPath("/shop/leave", HttpMethod.DELETE)]
public sealed class LeaveApi : ShopApi;

[ApiPath("/shop/peek", HttpMethod.GET, ignoreErrorHandling: true)]
public sealed class PeekApi : ShopApi;

[ApiPath("/shop/draw", HttpMethod.POST, ignoreRetry: true)]
public sealed class DrawApi : ShopApi;
