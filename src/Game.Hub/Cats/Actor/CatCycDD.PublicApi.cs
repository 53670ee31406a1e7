public sealed partial class CatCycDD
{
    [PublicAPI]
    public void SetShadowOn(int isOn) => Cat?.Poses.SetShadowOn(isOn == 1);
}
