public sealed partial class YardToy3D
{
    /// <summary>Starts the toy's movement for the first mode. The next two methods do so for the second and the third.</summary>
    [PublicAPI]
    public void ToyAni_Start() => StartMoving(1);

    [PublicAPI]
    public void ToyAni_Start2() => StartMoving(2);

    [PublicAPI]
    public void ToyAni_Start3() => StartMoving(3);
}
