namespace Mirevale.Editor.Hub;

public record CreateScreenData : IContainerData;
