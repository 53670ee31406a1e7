public sealed partial class CustomerCyc3D
{
    [PublicAPI]
    public void BeginGame_ClerkRateOnGuide() => BeginGame_guidingCondition_onOrOff2();
}
