namespace LevelScene;

public class MapSelectInfo
{
    public int map;
    public string mapName = "";
    public bool isOpen;
    public bool isShowRetDot; // a star box waits
}
