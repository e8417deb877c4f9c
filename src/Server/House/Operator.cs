using Dapper;
using Microsoft.Data.Sqlite;

namespace Mirevale.Server.House;

/// <summary>What the host can do from another terminal, also while the server runs. Nobody is an administrator before he says so.</summary>
static class Operator
{
    /// <summary>False if this is no such word: then a server is to be started.</summary>
    public static bool TryDo(string[] args)
    {
        switch (args)
        {
            case ["role", var name, var role, .. var rest] when Enum.TryParse(role, ignoreCase: true, out RoleType type) && type is >= RoleType.Player and <= RoleType.Admin:
                Change(name, "role = @type, banned = 0", new { name, type }, rest);
                Console.WriteLine($"{name} is {type} now.");
                return true;
            case ["ban", var name, .. var rest]:
                Change(name, "banned = 1", new { name }, rest);
                Console.WriteLine($"{name} is banned.");
                return true;
            default:
                return false;
        }
    }

    /// <summary>A new epoch voids the tokens that he has.</summary>
    static void Change(string name, string change, object values, string[] rest)
    {
        string file = DatabaseFile.In(ServerOptions.Parse(rest).Folder);
        if (!File.Exists(file))
            throw new CannotServe($"There is no server in {Path.GetDirectoryName(file)}.");
        using var db = new SqliteConnection(DatabaseFile.Source(file));
        db.Open();
        if (db.Execute($"UPDATE players SET {change}, epoch = epoch + 1 WHERE name = @name", values) == 0)
            throw new CannotServe($"Nobody here is called {name}.");
    }
}
