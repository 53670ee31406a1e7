public sealed partial class PKScript
{
    [PublicAPI]
    public int[] getid(int floor, int level) => rivals.getid(floor, level);
}
