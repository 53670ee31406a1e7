/*
 * Tells the player which money is missing and lists links to features that give more. The mediator
 * fills the form from a LinkViewData and hands the links to a LinkScrollAdapter, which fills a row
 * from each. A press on a row calls Go, which closes the dialogs and broadcasts the link's target,
 * at once in the yard scene or after a scene change from elsewhere.
 */
using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using Modules;
using QVFW;
using Zodizi;

namespace Davo3VScene
{
    /// <summary>Lists the features where the missing kind of money can be earned.</summary>
    public sealed class MoneyNotEnoughUIForm : BaseDialog<MoneyNotEnoughUIFormMediator>
    {
        public SceneObject bgPanel { get; set; } = null!;

        public Text headText { get; set; } = null!;

        public Text missing { get; set; } = null!;

        /// <summary>Stands in place of the list when there is no way to more yet.</summary>
        public Text empty { get; set; } = null!;

        public SceneObject linkGridView { get; set; } = null!;

        public Button closeBtn { get; set; } = null!;
    }

    public sealed class MoneyNotEnoughUIFormMediator : BaseDialogMediator<MoneyNotEnoughUIForm>
    {
        private const int RowsThatFit = 4;
        private const float RowHeight = 240;

        /// <summary>
        /// The default has its reason at Normal, so OnRemove leaves furnishing alone if no data has
        /// arrived.
        /// </summary>
        private LinkViewData viewData = new();
        private LinkScrollAdapter? links;

        public override void OnRegister(object data)
        {
            base.OnRegister(data);
            viewData = (LinkViewData)data;
            view.AddClickEvent(view.closeBtn, Dismiss, SoundAudio3DEnum.Dialog_Close);
            InitView(viewData);
            AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Money_Not_Enough);
        }

        /// <summary>Shows the title and the links. The panel is as high as these need.</summary>
        public void InitView(LinkViewData data)
        {
            view.headText.Text = data.title;
            string missing = data.missing > 0 ? $"还差 {MoneyCostOutput.ToText(data.missing)}" : "";
            bool hasWays = data.list.Count > 0;
            // Without a list the panel is too low for a line of its own above the frame.
            view.missing.Text = hasWays ? missing : "";
            // Without a known amount the text would begin with a line break, which Trim takes off.
            view.empty.Text = hasWays ? "" : $"{missing}\n再经营一会儿，就会有新的办法".Trim();
            var panel = view.bgPanel.Rect!;
            // Takes off one row's height for each of the four rows that stays unused: one link
            // lowers the panel by 3 * 240 = 720, four or more by nothing. It works from the
            // current height, so the panel must come in at its full height.
            panel.SetHeight(panel.Height - (Math.Max(0, RowsThatFit - data.list.Count) * RowHeight));
            SetLinkListData(data.list);
        }

        public void SetLinkListData(List<LinkViewInfo> list)
        {
            // The first list creates the adapter; later ones are swapped into it, and
            // NotifyDataChanged tells it so.
            if (links == null)
            {
                view.AddGridAdapter(view.linkGridView, links = new LinkScrollAdapter(view, list));
                return;
            }
            links.dataList = list;
            links.NotifyDataChanged();
        }

        public override void OnRemove()
        {
            base.OnRemove();
            if (viewData.from == MoneyNotEnoughFrom.PutFurniture)
            {
                IHub.Instance.EndPutting();
            }
        }
    }
}

namespace Gloabal
{
    public sealed class LinkScrollAdapter : Adapter<LinkViewInfo>
    {
        public LinkScrollAdapter(UIContext form, List<LinkViewInfo> list)
        {
            context = form;
            dataList = list;
        }

        public override SceneObject GetView(int position, SceneObject itemView)
        {
            var link = dataList![position];
            itemView.Need<Image>("Head/icon").Picture = link.imgSprite;
            itemView.Need<Text>("lbl").Text = link.name;
            itemView.Need<Text>("lbl1").Text = link.description;
            // A link without a target still shows its texts, but no go button.
            bool leadsOn = link.redirectInfo.type != RedirectionType.None;
            itemView.Need("GoButton").ActiveSelf = leadsOn;
            SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () => Go(link), SoundAudio3DEnum.System_ClickSound);
            return itemView;
        }

        /// <summary>Closes all dialogs and opens the link's feature. That lies in the hub, so other scenes are left first.</summary>
        public static void Go(LinkViewInfo link)
        {
            var forms = UIManager.GetInstance();
            CloseDialogCommand.CloseAll();
            if (forms.CurrentScene == ProConst.GameScene.SCENE_YARD)
            {
                Broadcast.Send(DialogBroadcast.Redirect, link.redirectInfo);
                return;
            }
            KVX.Rule.Yard.GoTo(ProConst.GameScene.SCENE_YARD);
            // The wait runs on VantorFunction, as the dialogs have just been closed and the
            // pressed row belongs to one of them.
            VantorFunction.Instance.Run(GoOnInHub(link.redirectInfo));
        }

        private static IEnumerator GoOnInHub(RedirectInfo way)
        {
            // Both must hold before the target is broadcast: the yard is the active scene, and the
            // loading form is gone. A yard still behind the loading form isn't enough.
            yield return Wait.Until(() => World.Current.Scenes.Active.Name == ProConst.GameScene.SCENE_YARD
                && !UIManager.GetInstance().HasUI(LoadingScene.ProConst.UIForm.Loading_Form));
            Broadcast.Send(DialogBroadcast.Redirect, way);
        }
    }
}
