namespace Davo3VScene;

public partial class OwnedSignInDataProxy() : OwnedDataProxy<OwnedSignInData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ownedSignIn.json";

    /// <summary>The days with a special reward, and how many rewards must have been taken for it.</summary>
    public int[] dayArray { get; } = [1, 2, 7, 15];
}
