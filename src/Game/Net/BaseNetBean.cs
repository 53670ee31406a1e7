namespace KVX;

/// <summary>A record that is sent under an id.</summary>
[Serializable]
[PublicAPI]
public class BaseNetBean
{
    public string? id;
}
