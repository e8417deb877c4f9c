using Mirevale.Data.Records;

namespace Mirevale.Data.Migrations;

public class Migration_MapManager_v1 : Migration<MapManagerData>;
