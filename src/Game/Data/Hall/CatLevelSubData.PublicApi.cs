/*
 * Tells whether a total experience falls within this level, which needs sumExp to be worked out
 * first.
 */
namespace ClientDefine.Editor;

public partial class CatLevelSubData
{
    /// <summary>
    /// With sumExp 100 and exp 50, 100 to 149 match.
    /// </summary>
    [PublicAPI]
    public bool IsLevel(int pExp) => sumExp <= pExp && pExp < sumExp + exp;
}
