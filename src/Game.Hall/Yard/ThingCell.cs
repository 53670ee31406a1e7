using Engine;

namespace Review;

/// <summary>Fills the cells in which the yard's popups show things of the bag.</summary>
internal static class ThingCell
{
    private const int MostOnSmallBadge = 99;

    public static void SetItemPicture(SceneObject cell, Ware ware, string id) => SetItemPicture(cell, ware.PictureOf(id), ware.NameOf(id));

    public static void SetItemPicture(SceneObject cell, Picture? picture, string name)
    {
        var image = cell.Need<Image>("img");
        image.Picture = picture;
        image.Object.ActiveSelf = picture != null;
        cell.Write("name", name);
    }

    /// <summary>Sets the number on a cell's badge. Without a number the badge is hidden.</summary>
    public static void SetItemNum(SceneObject cell, int? count)
    {
        var badge = cell.Need("redNum");
        badge.ActiveSelf = count != null;
        badge.Need("multibg").ActiveSelf = count > MostOnSmallBadge;
        badge.Write("Text", $"{count}");
    }
}
