namespace Mirevale.Unused.Configuration;

public class NewsItems;
