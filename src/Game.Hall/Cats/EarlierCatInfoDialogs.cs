using Review;
using static KVX.ResourceManager;

namespace Review
{
    /// <summary>The second version of a cat's details, on the sheet that the present version uses too.</summary>
    public sealed class CatInformationDialog2 : CatLikesDialog
    {
        public void InitData(string catId)
        {
            var cat = ShowFacts(catId);
            Object.Draw("Content/Head/img", GameStore.LoadCatHeadPicture2(catId));
            ShowLiking(catId, "Content/Likeable/progress/text", "Content/Likeable/progress/bar");
            ShowLikes(cat, "Content/LikeToyPanel/ScrollView");
        }
    }
}

// Older versions of the dialog with a cat's details. The game doesn't open them any more.
public static class EarlierCatInfoEntries
{
    extension(DialogManager dialogs)
    {
        public CatInformationDialog ShowCatInfoDialog1() =>
            dialogs._NewDialog<CatInformationDialog>("Prefabs/Yard/CatInfo/CatInfoUI", higher: true);

        public CatInformationDialog2 ShowCatInfoDialog2() =>
            dialogs._NewDialog<CatInformationDialog2>("Prefabs/Yard/CatInfo/CatInfoUI2", higher: true);

        public CatInformationDialog3 ShowCatInfoDialog3() =>
            dialogs._NewDialog<CatInformationDialog3>("Prefabs/Yard/CatInfo/CatInfoUI3", higher: true);
    }
}
