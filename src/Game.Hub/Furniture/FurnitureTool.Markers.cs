using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>The markers that float over the places for furniture. The player taps one to furnish its place.</summary>
public sealed partial class FurnitureTool
{
    private const string Marker = "FurniturePlaceItem";

    private readonly SceneObject mPlaceTrans;
    private readonly List<FurniturePlaceSourceData> places;
    private readonly Dictionary<int, PlaceViewHolder> mPlaceViews = [];

    private static PlayerDataArchiveProxy Player => ProxyCollection.playerProxy;

    /// <summary>Shows which places the shop's level has opened, and where there is something new to buy.</summary>
    public void CheckUnlock()
    {
        long level = Player.Player_DataArchive!.shopLevel;
        foreach (var row in places)
        {
            if (!mPlaceViews.TryGetValue(row.place, out var marker))
            {
                QVFW.Log.ShowDebugLog("no place", DebugLevel.Error, GetType());
                continue;
            }

            bool isOpen = level >= row.unlockShopLevel;
            marker.icon.ActiveSelf = marker.plate.ActiveSelf = isOpen;
            marker.lockIcon.ActiveSelf = marker.unlockLevel.ActiveSelf = !isOpen;
            marker.label.ActiveSelf = false;
            marker.unlockLevelText.Text =
                $"<color=#252E33>店铺需</color><color=#FF1300><size=68>{row.unlockShopLevel}</size></color><color=#252E33>级</color>";
            marker.reddot.ActiveSelf = isOpen && RedDot.HasNew_BuyFurnitureWithGoldCoin(row.place);
        }
    }

    public void ShowPlace(bool show) => mPlaceTrans.ActiveSelf = show;

    public void ShowReddot(int place, bool show) => mPlaceViews.GetValueOrDefault(place)?.reddot.ActiveSelf = show;

    /// <summary>Points at the places that the main task wants to see furnished.</summary>
    public void CheckTaskHighlight()
    {
        // Other tasks use the same numbers for cats, shops and shelves.
        if (KVX.Rule.Task.GetFirstMainTask().redirectInfo is not { type: RedirectionType.Furniture, placeType: var asked })
            return;

        var wanted = KVX.Rule.Task.GetTaskRedirectPlace(asked);
        foreach (int place in asked)
            mPlaceViews.GetValueOrDefault(place)?.label.ActiveSelf = wanted.Contains(place);
    }

    /// <summary>The point to which the camera moves for a place. A place below 0 means the one that is being furnished.</summary>
    public Vector3 GetPosition(int place) =>
        mPlaceViews.GetValueOrDefault(place < 0 ? putPlace : place)?.root.Parent!.Position ?? Vector3.Zero;

    private void InitPlaceView()
    {
        string icons = $@"Davo3V\Textures\Furniture\icon{(int)shopType}\";
        foreach (var spot in mPlaceTrans.Children)
        {
            if (PlaceOf(spot) is not (> 0 and var place)
                || VantorFunction.InstantiatePrefab(@"Davo3V\Prefabs\" + Marker) is not { } made)
            {
                continue;
            }

            made.SetParent(spot, keepPlace: false);
            made.Name = Marker;
            made.LocalPosition = Vector3.UnitZ;
            made.LocalRotation = Quaternion.Identity;
            made.LocalScale = Vector3.One;

            var marker = new PlaceViewHolder(made);
            var picture = GameFactory.GetAssetFactory().LoadSpriteResource(icons, PartOf(spot, 1).ToString());
            marker.icon.Get<Sprite>()!.Picture = picture;
            marker.lockIcon.Need<Sprite>("thing").Picture = picture;
            marker.icon.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () =>
            {
                AudioComponent.PlayClipAtPoint(SoundAudioEnum.System_ClickSound);
                OnFurnitureIconClick(place);
            };
            mPlaceViews.TryAdd(place, marker);
        }
    }

    private sealed class PlaceViewHolder(SceneObject root)
    {
        public readonly SceneObject root = root;
        public readonly SceneObject unlockLevel = root.Need("unlockLevel");
        public readonly WorldText unlockLevelText = root.Need<WorldText>("unlockLevel/Text");
        public readonly SceneObject plate = root.Need("bg");
        public readonly SceneObject icon = root.Need("icon");
        public readonly SceneObject lockIcon = root.Need("lock");
        public readonly SceneObject label = root.Need("label");
        public readonly SceneObject reddot = root.Need("reddot");
    }
}
