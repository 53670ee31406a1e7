namespace Davo3VScene;

/// <summary>The rewards of the calendar: one for each day, and the special ones that some days have besides.</summary>
public sealed class SignInViewData
{
    public List<SignInViewInfo> signInList = [];
    public List<SignInViewInfo> signInSpecialList = [];
}
