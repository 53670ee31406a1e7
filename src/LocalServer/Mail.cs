namespace LocalServer;

/// <summary>A letter to a player. It can be fetched from the time it is sent until its end.</summary>
/// <param name="Sent">In Unix seconds, like <paramref name="End"/>.</param>
/// <param name="Line">What stands below the title in the list of letters.</param>
/// <param name="Rewards">Kind, id and count of each, such as "5,1,20|3,1,3"; "" for none.</param>
internal readonly record struct Mail(int Id, long Sent, long End, string Title, string Line, string Text, string Rewards);
