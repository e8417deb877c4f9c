namespace Mirevale.Data.Content;

public class SO_LevelGroup : SO_BaseLevelGroup;
