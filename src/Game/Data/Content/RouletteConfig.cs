namespace Mirevale.Data.Content;

public class RouletteConfig : DataAsset;
