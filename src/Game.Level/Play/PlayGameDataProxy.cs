using QVFW;

namespace LevelScene;

public sealed class PlayGameDataProxy() : BaseDataProxy(NAME, new PlayGameData())
{
    public new const string NAME = nameof(PlayGameDataProxy);

    public PlayGameData? PlayGame_Data => Data as PlayGameData;

    public void UpdatePlayGameData(PlayGameData data) => Data = data;
}
