namespace Davo3VScene;

public sealed class SignInViewData
{
    public List<SignInViewInfo> signInList = [];
    public List<SignInViewInfo> signInSpecialList = [];
}
