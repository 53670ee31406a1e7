/*
 * Passes an expression string on, with the return to a plain face switched on.
 */
#pragma warning disable CS8981 // Templates name it so.
public sealed partial class people
{
    [PublicAPI]
    public void test2(string str) => expression(str, auto: true, 0);
}
