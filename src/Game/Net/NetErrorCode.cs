/// <summary>Why a request has no answer to show.</summary>
public enum NetErrorCode
{
    /// <summary>The server was reached, but gave no usable answer.</summary>
    ServerInernal = 0,
    Unsteady = 1,
}
