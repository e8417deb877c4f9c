using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Engine;

/// <summary>
/// A static method or property with a marker attribute, e.g. a template, command or probe. Found through assembly metadata, so nothing is loaded or compiled
/// before it is used.
/// </summary>
public readonly struct MarkedMember(Module module, int token, string text)
{
    static readonly List<Assembly> Assemblies = [typeof(MarkedMember).Assembly];

    /// <summary>The attribute's first argument as text.</summary>
    public string FirstArgument => text;
    public MemberInfo Member => module.ResolveMember(token)!;
    public T CreateDelegate<T>() where T : Delegate => ((MethodInfo)Member).CreateDelegate<T>();

    /// <summary>Adds an assembly to search. The engine's own comes first, followed by the others in the order they were added.</summary>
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
        MetadataReader reader = GetMetadata(assembly);
        return
        [
            .. reader.TypeDefinitions.Where(type => reader.StringComparer.Equals(reader.GetTypeDefinition(type).Name, name))
                .Select(type => assembly.ManifestModule.ResolveType(MetadataTokens.GetToken(type))),
        ];
    }

    static unsafe MetadataReader GetMetadata(Assembly assembly) => assembly.TryGetRawMetadata(out byte* blob, out int length)
        ? new(blob, length)
        : throw new InvalidOperationException($"{assembly} has no readable metadata.");

    static List<MarkedMember> FindIn(Assembly assembly, Type attribute)
    {
        var members = new List<MarkedMember>();
        MetadataReader reader = GetMetadata(assembly);
        foreach (CustomAttributeHandle handle in reader.CustomAttributes)
        {
            CustomAttribute attributeData = reader.GetCustomAttribute(handle);
            if (!IsAttribute(reader, attributeData.Constructor, attribute))
                continue;
            EntityHandle marked = attributeData.Parent.Kind == HandleKind.PropertyDefinition
                ? reader.GetPropertyDefinition((PropertyDefinitionHandle)attributeData.Parent).GetAccessors().Getter
                : attributeData.Parent;
            members.Add(new(assembly.ManifestModule, MetadataTokens.GetToken(marked), ReadFirstArgument(reader, attributeData)));
        }
        return members;
    }

    /// <summary>Returns the attribute's first argument if it is a string or a type, otherwise an empty string.</summary>
    static string ReadFirstArgument(MetadataReader reader, CustomAttribute attributeData)
    {
        BlobReader types = reader.GetBlobReader(attributeData.Constructor.Kind == HandleKind.MemberReference
            ? reader.GetMemberReference((MemberReferenceHandle)attributeData.Constructor).Signature
            : reader.GetMethodDefinition((MethodDefinitionHandle)attributeData.Constructor).Signature);
        types.ReadSignatureHeader();
        if (types.ReadCompressedInteger() == 0
            || types.ReadSignatureTypeCode() != SignatureTypeCode.Void
            || types.ReadSignatureTypeCode() is not (SignatureTypeCode.String or SignatureTypeCode.TypeHandle))
            return "";
        BlobReader value = reader.GetBlobReader(attributeData.Value);
        value.ReadUInt16();   // skip the prolog at the start of every attribute value
        return value.ReadSerializedString() ?? "";
    }

    /// <summary>
    /// Returns whether a constructor belongs to the attribute. If the attribute is defined in another assembly, the constructor is a member reference.
    /// </summary>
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
        TypeDefinition declaringType = reader.GetTypeDefinition(reader.GetMethodDefinition((MethodDefinitionHandle)constructor).GetDeclaringType());
        return reader.StringComparer.Equals(declaringType.Name, attribute.Name) && reader.StringComparer.Equals(declaringType.Namespace, attribute.Namespace!);
    }
}
