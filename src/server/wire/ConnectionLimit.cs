using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Http.Features;

namespace Quillmoor.Server;

/// <summary>
/// When there are too many connections, the one that has been silent longest gives way, so nobody can shut others out. Whoever is amid a
/// request stays as long as there is another.
/// </summary>
sealed class ConnectionLimit(int most)
{
    readonly LinkedList<ConnectionContext> silent = [];
    readonly LinkedList<ConnectionContext> asking = [];
    readonly Lock turn = new();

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
            lock (turn) Leave(place);
        }
    };

    public void BeginRequest(IFeatureCollection request) => Move(request, asking);

    public void EndRequest(IFeatureCollection request) => Move(request, silent);

    void Move(IFeatureCollection request, LinkedList<ConnectionContext> others)
    {
        if (request.Get<LinkedListNode<ConnectionContext>>() is not { } place) return;
        lock (turn)
        {
            if (Leave(place)) others.AddLast(place);
        }
    }

    /// <returns>Who has to go for it.</returns>
    ConnectionContext? Admit(LinkedListNode<ConnectionContext> newcomer)
    {
        lock (turn)
        {
            var longest = silent.First ?? asking.First;
            silent.AddLast(newcomer);
            if (silent.Count + asking.Count <= most || longest is null) return null;
            Leave(longest);
            return longest.Value;
        }
    }

    static bool Leave(LinkedListNode<ConnectionContext> place)
    {
        if (place.List is not { } list) return false;
        list.Remove(place);
        return true;
    }
}
