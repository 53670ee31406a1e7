using System.Numerics;
using Engine;

namespace KVX;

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
        [PublicAPI]
        public static SceneObject GetRootObject(SceneObject child) => child.Root;

        [PublicAPI]
        public static void ClearGameObjectCloneText(SceneObject gameObject) => gameObject.Name = gameObject.Name.Replace("(Clone)", "");

        public static partial class Camera
        {
            [PublicAPI]
            public static void CullingIncludeX(Engine.Camera camera, int x) => camera.Layers |= 1u << x;

            [PublicAPI]
            public static void CullingExceptX(Engine.Camera camera, int x) => camera.Layers &= ~(1u << x);

            [PublicAPI]
            public static void CullingAllExceptX(Engine.Camera camera, int x) => camera.Layers = ~(1u << x);
        }
    }
}
