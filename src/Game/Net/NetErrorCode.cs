/// <summary>Why a request has no answer to show.</summary>
public enum NetErrorCode
{
    /// <summary>The server was reached, but gave no usable answer.</summary>
    ServerInernal = 0,

    /// <summary>The server could not be reached.</summary>
    Unsteady = 1,
}
