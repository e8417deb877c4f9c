using Mirevale.Data.Records;

namespace Mirevale.Data.Migrations;

public class Migration_Meta_v1 : Migration<MetaData>;
