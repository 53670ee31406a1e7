using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Controls by the name of their object.</summary>
public static partial class Function
{
    /// <summary>Interface objects by the name that they have in the scene.</summary>
    public static class UI
    {
        [PublicAPI]
        public static Image? GetImageControl(string name) => World.Current.Find(name)?.Get<Image>();

        [PublicAPI]
        public static Text? GetTextControl(string name) => World.Current.Find(name)?.Get<Text>();

        [PublicAPI]
        public static void SetWidgetText(string name, string text)
        {
            if (GetTextControl(name) is { } control)
                control.Text = text;
        }

        [PublicAPI]
        public static float GetImageWidgetWidth(Image? image) => GetImageWidgetSize(image).X;

        [PublicAPI]
        public static Vector2 GetImageWidgetSize(Image? image) => image?.Object.Rect?.Size ?? Vector2.Zero;

        [PublicAPI]
        public static void ResizeImageWidget(Image? image, float width, float height) =>
            image?.Object.Rect?.SetSize(Vector2.Max(new Vector2(width, height), Vector2.Zero));

        [PublicAPI]
        public static void ResizeImageWidget(string name, float width, float height)
        {
            if (width > 0 && height > 0)
                ResizeImageWidget(GetImageControl(name), width, height);
        }
    }

    public static partial class Vantor
    {
        public enum Axis
        {
            x,
            y,
            z,
        }

        [PublicAPI]
        public static SceneObject GetRootObject(SceneObject child) => child.Root;

        [PublicAPI]
        public static void ClearGameObjectCloneText(SceneObject gameObject) => gameObject.Name = gameObject.Name.Replace("(Clone)", "");

        /// <summary>Half the size in world units of something measured in pixels.</summary>
        public static float GetWorldSizeByPx(float size) => size / World.PixelsPerUnit / 2;

        /// <summary>Chooses an option; below 0 the first one, but with nothing written on the dropdown.</summary>
        public static void SetDropdown(Dropdown? dropdown, int index)
        {
            if (dropdown == null)
                return;

            dropdown.Value = System.Math.Max(index, 0);

            // Choosing what is chosen already would leave an emptied label empty.
            ThisFunction.FindText(dropdown.Object, "label")?.Text = dropdown.Options.ElementAtOrDefault(index) ?? "";
        }

        /// <summary>Hides an object without switching it off: moved far away along an axis, or turned on edge about it.</summary>
        public static void ShowInVisualField(SceneObject? target, Axis pAxis, bool pShow, bool useRotation)
        {
            if (target == null || !Enum.IsDefined(pAxis))
                return;

            if (useRotation)
            {
                target.LocalAngles = target.LocalAngles.WithElement((int)pAxis, pShow ? 0 : Constant.UI_HIDE_ROTATION_X);
            }
            else
            {
                float away = pAxis == Axis.z ? Constant.UI_HIDE_Z : Constant.UI_HIDE_X;
                target.LocalPosition = target.LocalPosition.WithElement((int)pAxis, pShow ? 0 : away);
            }
        }

        /// <summary>Which layers a camera sees.</summary>
        public static class Camera
        {
            /// <summary>Lets the camera see one layer alone.</summary>
            public static void CullingX(Engine.Camera camera, int x) => camera.Layers = 1u << x;

            public static void CullingX(Engine.Camera camera, int[] x) =>
                camera.Layers = x.Aggregate(0u, (layers, layer) => layers | (1u << layer));

            [PublicAPI]
            public static void CullingIncludeX(Engine.Camera camera, int x) => camera.Layers |= 1u << x;

            [PublicAPI]
            public static void CullingExceptX(Engine.Camera camera, int x) => camera.Layers &= ~(1u << x);

            [PublicAPI]
            public static void CullingAllExceptX(Engine.Camera camera, int x) => camera.Layers = ~(1u << x);
        }
    }
}
