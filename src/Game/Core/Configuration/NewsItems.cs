namespace Mirevale.Core.Configuration;

public class NewsItems;
