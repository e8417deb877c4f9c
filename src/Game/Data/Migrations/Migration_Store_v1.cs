using Mirevale.Data.Records;

namespace Mirevale.Data.Migrations;

public class Migration_Store_v1 : Migration<StoreData>;
