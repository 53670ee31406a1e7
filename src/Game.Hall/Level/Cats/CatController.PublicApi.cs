public sealed partial class CatController
{
    [PublicAPI]
    public bool IsCanStartTanlent() => isCanStartTanlent;

    /// <summary>
    /// While false, OnTapEvent starts no talent; SetTalentCatState sets it to true.
    /// </summary>
    [PublicAPI]
    public void UpdateStartTalentState(bool isCanStart) => isCanStartTanlent = isCanStart;
}
