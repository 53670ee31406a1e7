using System.Collections;
using Engine;

/// <summary>An ingredient, or the pot with the coffee. While it is held over a cup, its content is poured in.</summary>
public sealed class MaterialTool : CookingToolNoDestroy
{
    private const float LowestBelowStation = 0.3f, SecondsBeforePouring = 0.2f, ShareThatWillDo = 0.8f;

    private bool m_isCooking;
    private bool m_isCanAdd;
    private float m_stayY;

    /// <summary>The area of the cup into which the tool pours.</summary>
    private SceneObject? target;
    private bool hasPoured;

    public override float GetSmallDragY() => m_stayY;

    public override SceneObject? CreateTool()
    {
        if (OperatorStation is { } station)
            m_stayY = station.Position.Y - LowestBelowStation;

        // The counter may have been hidden while the tool poured.
        StopPouring();
        Object.Position = Object.Position with { Z = moveZ };
        return Object;
    }

    public void OnMaterialEnter(SceneObject cupMaterialCollider) => target = cupMaterialCollider;

    public void OnMaterialStay(SceneObject cupMaterialCollider)
    {
        target = cupMaterialCollider;

        // Only a dragged tool pours. On its shelf a tool can touch a cup too, and it can reach the next cup before it has left the last.
        if (m_isCooking || !IsDraging())
            return;

        if (m_isCanAdd)
            m_isCooking = true;
        else
            Run(SetCanAddMaterialFlag());
    }

    public void OnMaterialExit(SceneObject cupMaterialCollider)
    {
        if (m_isCooking)
            StopPouring();
    }

    public IEnumerator SetCanAddMaterialFlag()
    {
        yield return Wait.Seconds(SecondsBeforePouring);
        m_isCanAdd = true;
    }

    public override void Select()
    {
        Engine.Log.Debug("Select");
        Get<Pouring>()!.PickUp(m_toolType);

        // The pointer would cover the count of what falls into the cup.
        ShowGuide(false);
    }

    public override void SelectStayArea() => Engine.Log.Debug("Pour");

    public override void SelectOutArea()
    {
        Engine.Log.Debug("Stop");
        Engine.Log.Debug("Pour");
    }

    public override void UnSelect()
    {
        Engine.Log.Debug("UnSelect");
        if (IsStepOfGuide)
            ShowGuide(true);
    }

    public override void SelectNone()
    {
        Engine.Log.Debug("Restore");
        StopPouring();
        Get<Pouring>()!.PutDown(m_toolType);
    }

    protected override void Tick()
    {
        base.Tick();
        var cup = m_isCooking && IsHolding ? target.Alive()?.Parent?.Get<CookingCup>() : null;
        if (cup?.GetCupInfo() != null)
        {
            Get<Pouring>()!.PourInto(cup, m_toolType);
            hasPoured = true;
        }
        else if (hasPoured)
        {
            hasPoured = false;
            Get<Pouring>()!.End();
            CookingController.Save();

            // In a lesson, a player who lets go too early has to pour once more.
            if (!HasEnough())
                return;

            showGuide = false;
            UpdateGuideStep();
        }
    }

    private void StopPouring()
    {
        m_isCooking = false;
        m_isCanAdd = false;
    }

    private bool HasEnough() => target.Alive()?.Parent?.Get<CookingCup>() is not { } cup
        || cup.AmountOf(m_toolType) >= ShareThatWillDo * cup.WantedOf(m_toolType);
}
