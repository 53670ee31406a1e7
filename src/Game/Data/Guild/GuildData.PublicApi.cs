/*
 * Empties the chat list in place and leaves the other guild answers untouched.
 */
namespace Dialog3D;

public partial class GuildData
{
    [PublicAPI]
    public void Leave() => listMsg.Clear();
}
