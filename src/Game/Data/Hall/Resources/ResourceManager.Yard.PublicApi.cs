/*
 * Loads the cat levels into CatLevelEditData and the clothes into ClothData, independently of each
 * other.
 */
using ClientDefine.Editor;

namespace KVX;

public partial class ResourceManager
{
    [PublicAPI]
    public void LoadCatLevel() => CatLevelEditData = LoadCommonEditorData<CatLevelProperty>(FileConstant.CatLevelEditor);

    [PublicAPI]
    public void LoadCloth() => ClothData = LoadCommonEditorData<Cloth>(FileConstant.ClothEditor);
}
