/// <summary>Why a request has no answer to show.</summary>
public enum NetErrorCode
{
    /// <summary>The server was reached, but gave no usable answer.</summary>
    ServerInernal = 0,

    /// <summary>No answer came, or one with an HTTP error.</summary>
    Unsteady = 1,
}
