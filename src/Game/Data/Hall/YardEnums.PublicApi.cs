/*
 * Numbers the yard's pops; 0 has no name, not even None.
 */
namespace ClientDefine;

[PublicAPI]
public enum YardPopType
{
    None_Disable = -2,
    None = -1,
    Touch = 1,
    Box = 2,
    Snacks = 3,
}
