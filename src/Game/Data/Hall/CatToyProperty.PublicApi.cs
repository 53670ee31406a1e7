/*
 * Decides from the chapter and the hearts whether a toy is unlocked.
 */
namespace ClientDefine.Editor;

public partial class CatToyProperty
{
    /// <summary>
    /// The chapter must be equal, so a later one fails too.
    /// </summary>
    [PublicAPI]
    public bool IsUnlocked(int chapter, int maxHeart) => chapter == chapterNo && maxHeart >= heartNum;
}
