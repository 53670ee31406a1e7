using System.Collections;
using Dialog3D;
using Engine;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>The ways to something that the player lacks. Each leads to its feature, also out of another scene.</summary>
public sealed class LinkScrollAdapter : Adapter<LinkViewInfo>
{
    private static UIManager Forms => UIManager.GetInstance();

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
        bool leadsOn = link.redirectInfo.type != RedirectionType.None;
        itemView.Need("GoButton").ActiveSelf = leadsOn;
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () => Go(link), SoundAudio3DEnum.System_ClickSound);
        return itemView;
    }

    /// <summary>Closes all dialogs and opens the link's feature. That lies in the hub, so other scenes are left first.</summary>
    public static void Go(LinkViewInfo link)
    {
        CloseDialogCommand.CloseAll();

        if (Forms.CurrentScene == ProConst.GameScene.SCENE_YARD)
        {
            Follow(link);
            return;
        }

        KVX.Rule.Yard.GoTo(ProConst.GameScene.SCENE_YARD);
        VantorFunction.Instance.Run(GoOnInHub(link));
    }

    private static IEnumerator GoOnInHub(LinkViewInfo link)
    {
        yield return Wait.Until(() => World.Current.Scenes.Active.Name == ProConst.GameScene.SCENE_YARD
            && !Forms.HasUI(LoadingScene.ProConst.UIForm.Loading_Form));
        Follow(link);
    }

    private static void Follow(LinkViewInfo link)
    {
        Broadcast.Send(DialogBroadcast.Redirect, link.redirectInfo);
        if (link.hint.Length > 0)
            ShowTipCommand.Show(link.hint);
    }
}
