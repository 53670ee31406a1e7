using System.Numerics;
using Engine;

public static class CenteredRows
{
    /// <summary>Fills a list that runs sideways. Rows that don't need its whole width stand in the middle.</summary>
    public static void ShowCentered(this ListView list, int count, Action<ListRow> fillRow)
    {
        list.Padding = Vector4.Zero;
        list.Show(count, fillRow);
        list.Padding = new Vector4(Math.Max(0, list.Object.Rect!.Width - list.Length) / 2, 0, 0, 0);
        list.Refresh();
    }
}
