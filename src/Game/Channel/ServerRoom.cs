using Engine;
using KVX;

namespace ChannelIF;

/// <summary>A place in a chat room of the game's own server. The server can't call back, so it is polled for new messages.</summary>
internal sealed class ServerRoom(Action<string, string> answer)
{
    private const float Pause = 1.5f;

    private static readonly SoleWait wait = new();

    /// <summary>
    /// The number of the newest message that was heard in each room. Whoever comes back there is sent the last ones again, and needs them
    /// only in another scene, whose chat is still empty.
    /// </summary>
    private readonly Dictionary<string, long> heardIn = [];

    private Scene? scene;
    private string user = "";
    private string room = "";
    private long heard;

    /// <summary>Counts the entrances, so that an answer for a room that was left meanwhile is known.</summary>
    private int visit;

    private static HttpManager Server => HttpManager.Instance;

    public void Enter(string userID, string roomID)
    {
        user = userID;
        room = roomID;
        heard = 0;
        visit++;
        if (scene != World.Current.Scenes.Active)
            heardIn.Clear();

        scene = World.Current.Scenes.Active;
        Listen(isEntering: true);
    }

    public void Leave()
    {
        visit++;
        room = "";
    }

    public void Say(string text)
    {
        if (room.Length > 0)
            Server.Request_ChatRoomSay(new ChatRoomRequest { uid = user, room = room, text = text });
    }

    private void Listen(bool isEntering)
    {
        int asked = visit;
        if (!ResqusetTool.CanAsk)
        {
            if (!isEntering)
                Lose(asked);

            return;
        }

        var request = new ChatRoomRequest { uid = user, room = room, since = heard };
        Server.Request_ChatRoomListen<ChatRoomResponse>(request, reply =>
        {
            if (asked != visit || reply == null)
                return;

            if (isEntering)
                answer(nameof(RiroduZiduIF.OnRoomLoginResp), "0");

            long known = heardIn.GetValueOrDefault(room);
            heard = heardIn[room] = reply.heard;

            // A server that was started anew counts from the beginning.
            long news = heard < known ? heard : heard - known;
            foreach (string text in reply.STE.TakeLast((int)Math.Min(news, reply.STE.Count)))
                answer(nameof(RiroduZiduIF.OnRecieveMessageResp), text);

            wait.Begin(Pause, () =>
            {
                if (asked == visit)
                    Listen(isEntering: false);
            });
        }, _ =>
        {
            if (!isEntering)
                Lose(asked);
        });
    }

    private void Lose(int asked)
    {
        if (asked != visit)
            return;

        Leave();
        answer(nameof(RiroduZiduIF.OnLinkCloseResp), "-1");
    }
}

[Serializable]
public sealed class ChatRoomRequest
{
    public string uid = "";
    public string room = "";
    public string text = "";
    public long since; // the newest message that was heard; 0 when entering
}

[Serializable]
public sealed class ChatRoomResponse
{
    public List<string> STE = []; // each with its sender's id before it
    public long heard;
}
