using static ClientDefine.Store;

public static partial class ClientDefineFunction
{
    /// <summary>The ids of letters whose text hasn't arrived yet.</summary>
    [PublicAPI]
    public static List<string> GetEmptyEmails(SystemMessage record) =>
        [.. record.emails.Where(mail => !mail.isUsed && mail.timestamp.Length == 0).Select(mail => mail.id)];
}
