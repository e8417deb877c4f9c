namespace Mirevale.Core.Bodies;

/// <summary>Overrides the friction and bounciness of anything that touches this object.</summary>
public class PhysicsMaterialOverrider : Component, IContactListener
{
    const double RestoreDelay = 0.2;   // seconds after the last contact

    public Surface MaterialToSet;

    readonly List<ColliderEntry> _entries = [];

    public void ContactBegan(Contact contact) => ContactStays(contact);

    public void ContactStays(Contact contact)
    {
        Collider other = contact.Other;
        if (contact.OtherBody == null)
            return;
        if (_entries.Find(entry => entry.Collider == other) is not { } touched)
        {
            touched = new(other, other.Get<PhysicsMaterialTag>() ?? other.Object.Add(new PhysicsMaterialTag()));
            touched.MaterialTag.OriginalPhysicsMaterial.TryAdd(other, other.Surface);
            _entries.Add(touched);
        }
        touched.LastCollisionStayTime = Clock.Now;
        other.Surface = MaterialToSet;
    }

    protected override void OnFrame()
    {
        for (int i = _entries.Count - 1; i >= 0; i--)
            if (_entries[i].LastCollisionStayTime + RestoreDelay < Clock.Now)
                RestoreMaterial(i);
    }

    protected override void OnDisabled()
    {
        while (_entries.Count > 0)
            RestoreMaterial(_entries.Count - 1);
    }

    void RestoreMaterial(int index)
    {
        ColliderEntry entry = _entries[index];
        _entries.RemoveAt(index);
        if (entry.Collider.Exists())
            entry.Collider.Surface = entry.MaterialTag.OriginalPhysicsMaterial[entry.Collider];
    }

    sealed class ColliderEntry(Collider collider, PhysicsMaterialTag materialTag)
    {
        public readonly Collider Collider = collider;
        public readonly PhysicsMaterialTag MaterialTag = materialTag;
        public double LastCollisionStayTime;
    }
}
