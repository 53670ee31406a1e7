using ChannelIF;

namespace LocalServer.Answers;

/// <summary>The chat rooms.</summary>
internal sealed class Chat : Feature
{
    private const int LongestText = 4000;

    private readonly WorldRoom world;

    public Chat(Back back) : base(back)
    {
        var replies = new Replies(back);
        var book = new TalkBook(back, replies.ToNeighbours);
        world = new WorldRoom(back, book, replies);
        On("zodizi/Chatroom/listen.html", Listen);
        On("zodizi/Chatroom/say.html", Say);
    }

    private ChatRoomResponse Listen(Ask ask)
    {
        var room = world.Listen();
        return new() { STE = room.Since(ask.Long("since")), heard = room.Last };
    }

    private object? Say(Ask ask)
    {
        if (ask.Text("text") is { Length: > 0 and <= LongestText } text) world.Say(ask.Player, text);
        return null;
    }
}
