using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>
/// A static method or property with a marker attribute, such as a template, command or probe, and the attribute's first argument as text. Found through
/// the assembly metadata, so nothing is loaded or compiled before it is used.
/// </summary>
public readonly struct MarkedMember(Module module, int token, string text)
{
    static readonly List<Assembly> Assemblies = [typeof(MarkedMember).Assembly];

    public string Text => text;
    public MemberInfo Member => module.ResolveMember(token)!;
    public T Call<T>() where T : Delegate => ((MethodInfo)Member).CreateDelegate<T>();

    /// <summary>Adds an assembly to search. The engine's own comes first, then the others in the order they were added.</summary>
    public static void IncludeAssembly(Assembly assembly)
    {
        if (!Assemblies.Contains(assembly))
            Assemblies.Add(assembly);
    }

    internal static bool Includes(Assembly assembly) => Assemblies.Contains(assembly);

    /// <summary>Returns all methods and properties (as getters) with the attribute, in metadata order.</summary>
    public static IEnumerable<MarkedMember> All<TAttribute>() where TAttribute : Attribute => Assemblies.SelectMany(a => FindIn(a, typeof(TAttribute)));

    /// <summary>Returns all classes with this name, whatever their namespace.</summary>
    internal static IEnumerable<Type> FindClasses(string name) => Assemblies.SelectMany(assembly => FindClasses(assembly, name));

    static List<Type> FindClasses(Assembly assembly, string name)
    {
        MetadataReader reader = MetadataOf(assembly);
        return
        [
            .. reader.TypeDefinitions.Where(type => reader.StringComparer.Equals(reader.GetTypeDefinition(type).Name, name))
                .Select(type => assembly.ManifestModule.ResolveType(MetadataTokens.GetToken(type))),
        ];
    }

    static unsafe MetadataReader MetadataOf(Assembly assembly) => assembly.TryGetRawMetadata(out byte* blob, out int length)
        ? new(blob, length)
        : throw new InvalidOperationException($"{assembly} has no tables.");

    static List<MarkedMember> FindIn(Assembly assembly, Type attribute)
    {
        var found = new List<MarkedMember>();
        MetadataReader reader = MetadataOf(assembly);
        foreach (CustomAttributeHandle handle in reader.CustomAttributes)
        {
            CustomAttribute mark = reader.GetCustomAttribute(handle);
            if (!IsAttribute(reader, mark.Constructor, attribute))
                continue;
            EntityHandle marked = mark.Parent.Kind == HandleKind.PropertyDefinition
                ? reader.GetPropertyDefinition((PropertyDefinitionHandle)mark.Parent).GetAccessors().Getter
                : mark.Parent;
            found.Add(new(assembly.ManifestModule, MetadataTokens.GetToken(marked), FirstText(reader, mark)));
        }
        return found;
    }

    /// <summary>Returns the attribute's first argument: a string, or the name of a type. Empty if there is no argument or it is anything else.</summary>
    static string FirstText(MetadataReader reader, CustomAttribute mark)
    {
        BlobReader types = reader.GetBlobReader(mark.Constructor.Kind == HandleKind.MemberReference
            ? reader.GetMemberReference((MemberReferenceHandle)mark.Constructor).Signature
            : reader.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).Signature);
        types.ReadSignatureHeader();
        if (types.ReadCompressedInteger() == 0
            || types.ReadSignatureTypeCode() != SignatureTypeCode.Void
            || types.ReadSignatureTypeCode() is not (SignatureTypeCode.String or SignatureTypeCode.TypeHandle))
            return "";
        BlobReader value = reader.GetBlobReader(mark.Value);
        value.ReadUInt16();   // skip the prolog at the start of every attribute value
        return value.ReadSerializedString() ?? "";
    }

    /// <summary>For attributes defined in another assembly, the constructor is a member reference.</summary>
    static bool IsAttribute(MetadataReader reader, EntityHandle constructor, Type attribute)
    {
        if (constructor.Kind == HandleKind.MemberReference)
        {
            EntityHandle parent = reader.GetMemberReference((MemberReferenceHandle)constructor).Parent;
            if (parent.Kind != HandleKind.TypeReference)
                return false;
            TypeReference type = reader.GetTypeReference((TypeReferenceHandle)parent);
            return reader.StringComparer.Equals(type.Name, attribute.Name) && reader.StringComparer.Equals(type.Namespace, attribute.Namespace!);
        }
        TypeDefinition own = reader.GetTypeDefinition(reader.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType());
        return reader.StringComparer.Equals(own.Name, attribute.Name) && reader.StringComparer.Equals(own.Namespace, attribute.Namespace!);
    }
}
