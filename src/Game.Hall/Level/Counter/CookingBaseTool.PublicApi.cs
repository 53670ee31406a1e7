public partial class CookingBaseTool
{
    [PublicAPI]
    public ToolStateEnum GetState() => m_state;
}
