namespace QVFW;

public partial class BaseDataProxy
{
    [PublicAPI]
    public void DeleteSerializeData(bool useThread)
    {
        if (m_serializePath.Length > 0)
            Run(useThread, () => DeleteFile(m_serializePath));
    }
}
