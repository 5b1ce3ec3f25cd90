namespace Korvanta.Data;

public static partial class Config
{
    public static string StoreItemsURL => Folder("store_items");
}
