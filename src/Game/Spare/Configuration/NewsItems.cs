namespace Mirevale.Spare.Configuration;

public class NewsItems;
