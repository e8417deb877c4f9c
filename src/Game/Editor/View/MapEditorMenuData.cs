namespace Mirevale.Editor.View;

public record MapEditorMenuData(MapEditor Editor) : IContainerData;
