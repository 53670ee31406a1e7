namespace Review;

public sealed partial class CatRoundScript
{
    [PublicAPI]
    public void SetUpdateRound(UpdateRound callback) => mUpdateRound = callback;
}
