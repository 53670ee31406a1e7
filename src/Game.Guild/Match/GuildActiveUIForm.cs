using Engine;
using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>The guild match: the days left, the guilds in their order, and the player's next play or the result.</summary>
public sealed class GuildActiveUIForm : BaseDialog<GuildActiveMediator>
{
    private const float FadeTime = 0.25f;
    private const float NextAfter = 0.06f;

    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart()
    {
        viewHolder = new ViewHolder(Object);

        // It fills the screen, and in the match's own scene the same wall stands behind it already.
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        Object.Need<Image>("UI").IsOn = UIManager.GetInstance().CurrentScene != ProConst.GameScene.SCENE_GuildMatch;
        CurrentUIType.IsAnimate = false;
        Object.FadeTo(1, FadeTime).From(0);
        ShowInTurn(viewHolder._top, viewHolder._center, viewHolder._listView, Object.Need("UI/btmImage"), viewHolder._btm);
        After(FadeTime, () => ShowSceneCamera(false));
    }

    protected override void OnDialogDestroy() => ShowSceneCamera(true);

    /// <summary>All at once are too much to draw for a single picture. None takes clicks before it is seen.</summary>
    private static void ShowInTurn(params ReadOnlySpan<SceneObject> parts)
    {
        for (int place = 0; place < parts.Length; place++)
        {
            parts[place].GetOrAdd<Group>().Alpha = 0;
            parts[place].FadeTo(1, FadeTime).After(place * NextAfter);
            Settling.For(parts[place], (place * NextAfter) + FadeTime);
        }
    }

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly SceneObject _center = form.Need("UI/Center");
        public readonly SceneObject _top = form.Need("UI/Top");
        public readonly SceneObject _btm = form.Need("UI/Btm");
        public readonly Button _btnClose = form.Need<Button>("UI/Top/ButtonClose");
        public readonly SceneObject _title = form.Need("UI/Top/Title");
        public readonly SceneObject _ranktitle = form.Need("UI/Center/titles");
        public readonly SceneObject _listbg = form.Need("UI/Center/Listbg");

        /// <summary>The countdown of a match that runs.</summary>
        public readonly SceneObject _times1 = form.Need("UI/Top/Times/Time1");
        public readonly Text _activeDut1 = form.Need<Text>("UI/Top/Times/Time1/activedut");

        /// <summary>The countdown to the next match.</summary>
        public readonly SceneObject _times2 = form.Need("UI/Top/Times/Time2");
        public readonly Text _activeDut2 = form.Need<Text>("UI/Top/Times/Time2/activedut");

        public readonly Button _btnShop = form.Need<Button>("UI/Top/BtnShop");
        public readonly Text _activeTip = form.Need<Text>("UI/Top/Tip/Bg/Des");
        public readonly SceneObject _myself = form.Need("UI/Center/MySelf");
        public readonly SceneObject _listView = form.Need("UI/Center/Scroll View");
        public readonly SceneObject _btm_finish = form.Need("UI/Center/Finish");
        public readonly SceneObject _btm_Start = form.Need("UI/Btm/Start");
        public readonly Button _btnStart = form.Need<Button>("UI/Btm/Start/BtnStart");
        public readonly Text _tMultiple = form.Need<Text>("UI/Btm/Start/tip/multiple");
        public readonly Image _iMatchTypeIcon = form.Need<Image>("UI/Btm/Start/tip/matchType");
        public readonly Text _tleftMatchNum = form.Need<Text>("UI/Btm/Start/MatchCount");

        /// <summary>Shows what each member of the own guild has gathered.</summary>
        public readonly Button btnGx = form.Need<Button>("UI/Center/MySelf/gongxian/BtnGx");

        /// <summary>Stands in the list's place until there is one.</summary>
        public readonly SceneObject EmptyTip = form.Need("UI/Center/EmptyTip");
    }
}
