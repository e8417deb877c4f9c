namespace Mirevale.Economy.News;

public class NewsItems;
