namespace Mirevale.Editor.Settings;

public record MapEditorSettingsMenuData(MapEditor Editor) : IContainerData;
