/*
 * Connects the buttons of the map editor to CreatNewMap. Each new layer is selected at once, and
 * the level and face count are read from their fields only when the map is printed.
 */
using Engine;
using QVFW;

namespace RedidAdidovOzara;

/// <summary>The controls of the scene in which maps are drawn.</summary>
public sealed class MapEditorPanel : Component
{
    public CreatNewMap Map { get; set; } = null!;

    protected override void Started()
    {
        On("addWide", () => Add(9));
        On("addNarrow", () => Add(8));
        // Stepping below the first or above the last layer does nothing, as ChangeActiveLayer
        // ignores such an index.
        On("lower", () => Map.ChangeActiveLayer(Map.currentLayerIdx - 1));
        On("higher", () => Map.ChangeActiveLayer(Map.currentLayerIdx + 1));
        On("remove", () =>
        {
            Map.delLayer(Map.currentLayerIdx);
            // Selects the top layer, since the removed index may now be past the end; with no
            // layers left this passes -1, which is ignored.
            Map.ChangeActiveLayer(Map.biankuais.Count - 1);
        });
        On("clear", Map.delAllLayer);
        On("print", () =>
        {
            Map.Level = Number("level");
            Map.typeCount = Number("faces");
            Object.Need<Text>("card/line").Text = Map.printData();
        });
        Add(9);
    }

    private void Add(int size)
    {
        Map.CreatNewLayer(size);
        Map.ChangeActiveLayer(Map.biankuais.Count - 1);
    }

    /// <summary>
    /// Raises zero and negative numbers to 1.
    /// </summary>
    private int Number(string field) => Math.Max(1, Cell.Number(Object.Need<InputField>("card/" + field).Text));

    private void On(string button, Action action) => Object.FindDeep(button)!.Get<Button>()!.Clicked.Add(action);
}
