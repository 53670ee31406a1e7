using Zodizi;

// Shops, payments, the bag and adverts.
public sealed partial class DialogManager
{}
