namespace Gloabal;

/// <summary>
/// What members of a room send each other: fields between vertical bars, before which the room puts the sender's id. A guild's message
/// is a single field, the coded form of "G|" and a record.
/// </summary>
public static class RoomText
{
    private const string GuildMark = "G|";

    /// <summary>
    /// The message in a received text, without what the server has added; null for an error report and for anything else.
    /// </summary>
    public static string? Read(string? received) =>
        received != null && received.Contains('|') && !received.Contains("[ERROR", StringComparison.Ordinal)
            ? received.TrimEnd('\0')
            : null;

    public static bool IsOfGuild(string text) => Payload(text).StartsWith(GuildMark, StringComparison.Ordinal);

    public static string OfGuild(string record) => Common.Radozu64Encode(GuildMark + record)!;

    /// <summary>The sender and the record of a guild's message. The record may hold bars of its own.</summary>
    public static (string Sender, string Record) ReadGuild(string text) => (text.Split('|')[0], Payload(text)[GuildMark.Length..]);

    private static string Payload(string text) => Common.Radozu64Decode(text.Split('|')[1]) ?? "";
}
