/*
 * Tells from the isUsed flag alone whether a mail is unread.
 */
namespace Gloabal;

public partial class EmailMessage
{
    [PublicAPI]
    public bool IsNewEmail() => !isUsed;
}
