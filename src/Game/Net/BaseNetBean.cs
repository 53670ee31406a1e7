namespace KVX;

/// <summary>A record that is sent under an id.</summary>
[Serializable]
public class BaseNetBean
{
    public string? id;
}
