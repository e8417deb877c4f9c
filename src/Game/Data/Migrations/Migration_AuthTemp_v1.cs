using Mirevale.Data.Records;

namespace Mirevale.Data.Migrations;

public class Migration_AuthTemp_v1 : Migration<AuthTempData>;
