/*
 * Lets callers swap the whole sign-in record through the base class's Replace.
 */
namespace Davo3VScene;

public partial class OwnedSignInDataProxy
{
    [PublicAPI]
    public void UpdateOwnedSignInData(OwnedSignInData signIn) => Replace(signIn);
}
