using Newtonsoft.Json;

namespace Tolvar.Shared;

/// <summary>The icons and favourites on a player's public profile, as content IDs.</summary>
public class ProfileModel : IEquatable<ProfileModel>
{
    public string? BgIcon;
    public string? Icon;
    public string? FavoriteSkin;
    public string? FavoriteWeapon;
    public string? FavoriteGadget;

    public event Action<ProfileModel>? OnChanged;

    public ProfileModel()
    {
    }

    public ProfileModel(ProfileModel? other) => Apply(other);

    [JsonIgnore]
    public bool HasData => GetFields() != default;

    public void SetBgIcon(string? id) => Set(ref BgIcon, id);

    public void SetIcon(string? id) => Set(ref Icon, id);

    public void SetFavoriteSkin(string? id) => Set(ref FavoriteSkin, id);

    public void SetFavoriteWeapon(string? id) => Set(ref FavoriteWeapon, id);

    public void SetFavoriteGadget(string? id) => Set(ref FavoriteGadget, id);

    /// <summary>Copies over the fields that are set in the new data.</summary>
    public void Apply(ProfileModel? newData)
    {
        if (newData is not { HasData: true })
            return;
        BgIcon = newData.BgIcon ?? BgIcon;
        Icon = newData.Icon ?? Icon;
        FavoriteSkin = newData.FavoriteSkin ?? FavoriteSkin;
        FavoriteWeapon = newData.FavoriteWeapon ?? FavoriteWeapon;
        FavoriteGadget = newData.FavoriteGadget ?? FavoriteGadget;
        OnChanged?.Invoke(this);
    }

    public static ProfileModel Combine(ProfileModel? baseData, ProfileModel? newData)
    {
        var combined = new ProfileModel(baseData);
        combined.Apply(newData);
        return combined;
    }

    public bool Equals(ProfileModel? other) => other is not null && GetFields() == other.GetFields();

    public override bool Equals(object? obj) => Equals(obj as ProfileModel);

    public override int GetHashCode() => GetFields().GetHashCode();

    public static bool operator ==(ProfileModel? a, ProfileModel? b) => Equals(a, b);

    public static bool operator !=(ProfileModel? a, ProfileModel? b) => !Equals(a, b);

    void Set(ref string? choice, string? id)
    {
        choice = id;
        OnChanged?.Invoke(this);
    }

    // not a property, because the server's serialiser includes even private ones
    (string?, string?, string?, string?, string?) GetFields() => (BgIcon, Icon, FavoriteSkin, FavoriteWeapon, FavoriteGadget);
}
