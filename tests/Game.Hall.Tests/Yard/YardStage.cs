/*
 * Gives the yard's popup tests short ways to read the saved cats and to find rows and views by
 * what they show.
 */
using Engine;
using static ClientDefine.Store;

namespace Game.Tests.Hall;

public abstract class YardStage : PopupStage
{
    protected static PlayerCat4 SavedYard => KVX.ResourceManager.ReadPersistentFileWithLit<PlayerCat4>("data/player_cat4.json");

    /// <summary>
    /// Sorted by index, so the result doesn't depend on the order in which the view holds its rows.
    /// </summary>
    protected static string[] Rows(SceneObject root, string list) =>
        [.. root.Need<RowsView>(list).Shown.OrderBy(row => row.Index).Select(row => Words(row.Object))];

    /// <summary>
    /// Throws unless exactly one shown row contains the words.
    /// </summary>
    protected static SceneObject Row(SceneObject root, string list, string words) =>
        root.Need<RowsView>(list).Shown.Single(row => Words(row.Object).Contains(words)).Object;

    protected static T Above<T>(Zodizi.BaseDialog popup) where T : class => popup.DialogCanvas.Object.GetBelow<T>()!;
}
