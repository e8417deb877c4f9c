namespace Engine;

/// <summary>Enumerates the rectangles of children that take part in the layout, without allocating.</summary>
readonly struct LayoutChildren(ObjectList children)
{
    public int Count
    {
        get
        {
            int n = 0;
            foreach (UiRect _ in this)
                n++;
            return n;
        }
    }

    public Enumerator GetEnumerator() => new(children);

    public struct Enumerator(ObjectList children)
    {
        int _at = -1;
        public readonly UiRect Current => children[_at].Rect!;

        public bool MoveNext()
        {
            while (++_at < children.Count)
                if (children[_at] is { Active: true, Rect.IgnoresLayout: false })
                    return true;
            return false;
        }
    }
}
