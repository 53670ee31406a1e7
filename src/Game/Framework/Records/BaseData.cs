namespace QVFW;

/// <summary>Base of the records that proxies hold and save.</summary>
[Serializable]
public class BaseData;
