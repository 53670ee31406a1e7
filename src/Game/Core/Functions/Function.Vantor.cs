using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Dropdowns, objects that are hidden but go on, and what cameras see.</summary>
public static partial class Function
{
    public static partial class Vantor
    {
        public enum Axis
        {
            x,
            y,
            z,
        }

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
        public static partial class Camera
        {
            /// <summary>Lets the camera see one layer alone.</summary>
            public static void CullingX(Engine.Camera camera, int x) => camera.Layers = 1u << x;

            public static void CullingX(Engine.Camera camera, int[] x) =>
                camera.Layers = x.Aggregate(0u, (layers, layer) => layers | (1u << layer));
        }
    }
}
