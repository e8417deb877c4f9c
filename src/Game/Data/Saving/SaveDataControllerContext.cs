using Mirevale.Data.Content;

namespace Mirevale.Data.Saving;

public record SaveDataControllerContext(ContentManager Content);
