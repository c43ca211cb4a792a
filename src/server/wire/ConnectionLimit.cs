using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;

namespace Quillmoor.Server;

/// <summary>When there are too many connections, the one that has been silent longest gives way, so nobody can shut others out.</summary>
sealed class ConnectionLimit(int most)
{
    readonly LinkedList<ConnectionContext> byLastRequest = [];

    public ConnectionDelegate Guard(ConnectionDelegate serve) => async connection =>
    {
        var place = new LinkedListNode<ConnectionContext>(connection);
        connection.Features.Set(place);
        Admit(place)?.Abort();
        try
        {
            await serve(connection);
        }
        finally
        {
            lock (byLastRequest) Leave(place);
        }
    };

    /// <summary>To be told of each request.</summary>
    public void Renew(IFeatureCollection request)
    {
        if (request.Get<LinkedListNode<ConnectionContext>>() is not { } place) return;
        lock (byLastRequest)
        {
            if (Leave(place)) byLastRequest.AddLast(place);
        }
    }

    /// <returns>Who has to go for it.</returns>
    ConnectionContext? Admit(LinkedListNode<ConnectionContext> newcomer)
    {
        lock (byLastRequest)
        {
            byLastRequest.AddLast(newcomer);
            if (byLastRequest.Count <= most || byLastRequest.First is not { } longest) return null;
            Leave(longest);
            return longest.Value;
        }
    }

    bool Leave(LinkedListNode<ConnectionContext> place)
    {
        if (place.List is null) return false;
        byLastRequest.Remove(place);
        return true;
    }
}
