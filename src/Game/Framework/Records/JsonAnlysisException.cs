namespace QVFW;

[PublicAPI]
public class JsonAnlysisException : Exception
{
    public JsonAnlysisException()
    {
    }

    public JsonAnlysisException(string message) : base(message)
    {
    }
}
