/*
 * Builds assets from JSON documents in two passes, which is what lets them link to each other in
 * cycles. A `Draft` first makes the objects of one document; reading their fields then resolves
 * links, and a link to an asset not yet known queues another draft. Once the queue is done, the
 * source inspects the results and takes them, and the hooks run last. `current` and `holder` tell
 * the link resolver whose fields are being read, so they are set before each read.
 */
#include "engine/assets/loading/AssetReader.h"

#include "core/log/WorkLog.h"
#include "engine/assets/Template.h"
#include "engine/assets/UnusedAssets.h"
#include "engine/assets/loading/Link.h"

#include <fmt/format.h>

#include <deque>

namespace Quenlo::Engine {
namespace {

const TypeInfo& GetNamedType(const JsonValue& document) {
    const JsonValue* name = document.Find(TypeKey);
    if (!name)
        document.ThrowExpected("an asset, a scene object or a component");
    if (const TypeInfo* type = FindType(name->AsText()))
        return *type;
    throw JsonException(fmt::format("there is no type \"{}\"", name->AsText()));
}

template <class T>
bool Describes(const JsonValue& document) {
    const JsonValue& name = document[TypeKey];
    return name.IsText() && name.AsText() == TypeOf<T>().Name;
}

std::span<const JsonValue> GetParts(const JsonValue& document) {
    const JsonValue* parts = document.Find(PartsKey);
    return parts ? std::span(parts->AsArray()) : std::span<const JsonValue>();
}

/// Null unless the asset is a template with one root, which then stands for it.
SceneObject* FindRoot(const Asset& asset) {
    // The exact type matters: a `SceneAsset` is a `Template` too, but may have no root or several.
    // A plain template gets its one root in `Draft::MakeAsset`, so index 0 exists.
    return typeid(asset) == typeid(Template) ? static_cast<const Template&>(asset).Objects.GetRoots()[0].get()
                                             : nullptr;
}

// A component's owner, or the scene object itself. Null for an asset, whose links therefore start
// from asset paths.
SceneObject* FindHolder(Object& part) {
    const auto* component = dynamic_cast<const Component*>(&part);
    return component ? &component->GetOwner() : dynamic_cast<SceneObject*>(&part);
}

std::string DescribePart(const Object& part) {
    if (const auto* component = dynamic_cast<const Component*>(&part))
        return fmt::format("{}:{}: ", component->GetOwner().GetPath(), component->GetType().Name);
    const auto* object = dynamic_cast<const SceneObject*>(&part);
    return object ? object->GetPath() + ": " : "";
}

/// An asset whose objects exist, so that links can point at them, but whose fields may not have been read yet.
class Draft {
public:
    struct Part {
        Object* Target;
        // Points into the draft's own document, so a draft must stay where it was built.
        const JsonValue* Fields;
    };

    LoadedAsset Result;
    std::vector<Part> Parts;
    bool IsOrdered = false;

    Draft(const std::string& path, JsonValue source) : Result{.Path = path}, document(std::move(source)) {
        try {
            MakeAsset();
        } catch (const JsonException& error) {
            throw AssetException(path, error.what());
        }
    }

    // "screens/shop" gives "shop". Without a slash, `npos + 1` wraps to 0 and the whole path is
    // the name.
    std::string GetDefaultName() const { return Result.Path.substr(Result.Path.rfind('/') + 1); }

private:
    void MakeAsset() {
        const std::string name = GetDefaultName();
        if (Describes<SceneObject>(document)) {
            const auto made = std::make_shared<Template>(name);
            Result.Main = made;
            // The document's fields belong to the root, so the template itself is not listed as a
            // part.
            MakeObject(*made->Objects.CreateObject(name), document);
        } else if (Describes<SceneAsset>(document)) {
            const auto made = std::make_shared<SceneAsset>(name);
            Result.Main = made;
            // Here the document has fields for the asset itself, and its roots are listed after
            // it.
            Parts.push_back({made.get(), &document});
            for (const JsonValue& root : GetParts(document))
                MakeObject(*made->Objects.CreateObject({}), root);
        } else {
            Result.Main = GetNamedType(document).Create<Asset>();
            Parts.push_back({Result.Main.get(), &document});
        }
    }

    // Lists the object before its components and children, so its fields are read before theirs. A
    // component that cannot be made is reported under this object, since it has no place of its
    // own yet.
    void MakeObject(SceneObject& object, const JsonValue& fields) {
        if (!Describes<SceneObject>(fields))
            throw JsonException("a scene can hold only scene objects");
        Parts.push_back({&object, &fields});
        // Links find objects by name, possibly before their fields are read.
        if (const JsonValue* name = fields.Find("name"))
            object.Name = name->AsText();
        for (const JsonValue& part : GetParts(fields))
            if (Describes<SceneObject>(part))
                MakeObject(*SceneObject::Create({}, object), part);
            else
                AtPart(Result.Path, object,
                       [&] { Parts.push_back({&object.Attach(GetNamedType(part).Create<Component>()), &part}); });
    }

    const JsonValue document;
};

class AssetReader final : LinkResolver {
public:
    explicit AssetReader(AssetSource& source) : source(source) {}

    /// What is left here was refused, and its cycles must not leak.
    ~AssetReader() {
        // Results that the source took were moved out and have no `Main` any more, so a finished
        // load retires nothing.
        for (Draft& draft : drafts)
            if (draft.Result.Main)
                RetireAsset(std::move(draft.Result));
    }

    std::shared_ptr<Asset> Read(const std::string& path) {
        const std::shared_ptr<Asset> asset = GetOrDraft(path);
        // Counts by index because reading fields can append drafts, which would invalidate the
        // iterators of a range-based loop. References to the drafts stay valid.
        for (size_t index = 0; index < drafts.size(); ++index)
            ReadFields(drafts[index]);
        for (const Draft& draft : drafts)
            source.Inspect(draft.Result);
        Finish(path);
        return asset;
    }

private:
    struct Hook {
        std::string Path;
        std::shared_ptr<Asset> Target;
    };

    std::shared_ptr<Asset> GetOrDraft(const std::string& path) {
        // Drafts come first, so a link back to an asset still being read gets that same object.
        // Otherwise a cycle would never end.
        if (const auto found = draftsByPath.find(path); found != draftsByPath.end())
            return found->second->Result.Main;
        if (std::shared_ptr<Asset> loaded = source.FindLoaded(path))
            return loaded;
        Draft& draft = drafts.emplace_back(path, source.ReadDocument(path));
        draftsByPath.emplace(path, &draft);
        return draft.Result.Main;
    }

    void ReadFields(Draft& draft) {
        current = &draft;
        for (const Draft::Part& part : draft.Parts) {
            holder = FindHolder(*part.Target);
            AtPart(draft.Result.Path, *part.Target,
                   [&] { ReadValue(part.Target->AsValue(), *part.Fields, {DocumentForm::Content, this}); });
        }
        // Checked after the fields, which may have set a name.
        if (draft.Result.Main->Name.empty())
            draft.Result.Main->Name = draft.GetDefaultName();
    }

    /// Hooks run once the source has everything, so they may load assets themselves.
    void Finish(const std::string& path) {
        std::vector<Hook> hooks;
        // Must come before the handover, which moves away the links and inline assets that the
        // order is made from.
        OrderHooks(path, hooks);
        for (Draft& draft : drafts)
            source.Keep(std::move(draft.Result));
        for (const Hook& hook : hooks)
            AtPart(hook.Path, *hook.Target, [&] { hook.Target->WhenLoaded(); });
    }

    // Adds hooks depth first, an asset after all it links to: if A links to B and B to C, the
    // order is C, B, A. The mark is set before following links, so a cycle of A and B, entered at
    // A, stops on coming back to A and gives B, A. Paths without a draft were loaded earlier and
    // are passed over.
    void OrderHooks(const std::string& path, std::vector<Hook>& hooks) {
        const auto found = draftsByPath.find(path);
        if (found == draftsByPath.end() || std::exchange(found->second->IsOrdered, true))
            return;
        const LoadedAsset& asset = found->second->Result;
        for (const std::string& link : asset.Links)
            OrderHooks(link, hooks);
        for (const std::shared_ptr<Asset>& inner : asset.Inline)
            hooks.push_back({path, inner});
        hooks.push_back({path, asset.Main});
    }

    std::shared_ptr<Object> ResolveShared(const JsonValue& text, const LinkType& type) override {
        return FindInAsset(Link::Parse(text.AsText(), Link::Start::Assets), type);
    }

    Object* ResolveReference(const JsonValue& text, const LinkType& type) override {
        // Inside a scene object, text without an asset path means an object of the same scene,
        // looked up from the holder. Elsewhere there is no scene to search, so the text starts
        // with an asset path.
        const Link link = Link::Parse(text.AsText(), holder ? Link::Start::Objects : Link::Start::Assets);
        if (holder && link.AssetPath.empty())
            return &link.FindIn(holder->GetScene(), holder, type);
        return FindInAsset(link, type).get();
    }

    void AdoptInline(const std::shared_ptr<Object>& object) override {
        // An inline asset has no path to be found by, so it is listed with the asset whose fields
        // are being read. Its hook then runs just before that asset's own.
        if (std::shared_ptr<Asset> asset = std::dynamic_pointer_cast<Asset>(object))
            current->Result.Inline.push_back(std::move(asset));
    }

    std::shared_ptr<Object> FindInAsset(const Link& link, const LinkType& type) {
        const std::shared_ptr<Asset> asset = GetOrDraft(link.AssetPath);
        // Recorded even if the target was loaded before; a link to the asset itself is left out.
        if (link.AssetPath != current->Result.Path)
            current->Result.Links.insert(link.AssetPath);
        // The pointer leads to the part but shares ownership of the whole template, so the part
        // cannot outlive its scene.
        if (SceneObject* root = FindRoot(*asset))
            return {asset, &link.FindIn(root->GetScene(), root, type)};
        if (!link.ObjectPath.empty() || !link.ComponentType.empty())
            throw JsonException(fmt::format("\"{}\" is no template", link.AssetPath));
        return asset;
    }

    AssetSource& source;
    /// A deque, because reading one draft adds others.
    std::deque<Draft> drafts;
    std::unordered_map<std::string, Draft*> draftsByPath;
    Draft* current = nullptr;
    SceneObject* holder = nullptr;
};

} // namespace

void AtPart(const std::string& assetPath, const Object& part, const std::function<void()>& action) {
    try {
        action();
    } catch (const Exception& error) {
        throw AssetException(assetPath, DescribePart(part) + error.what());
    }
}

std::shared_ptr<Object> ReadAsset(AssetSource& source, const std::string& path) {
    const WorkLog::Note note("load", path);
    // The reader is gone after this statement. By then the source has been handed the results, and
    // `asset` holds the main one.
    const std::shared_ptr<Asset> asset = AssetReader(source).Read(path);
    SceneObject* root = FindRoot(*asset);
    return root ? std::shared_ptr<Object>(asset, root) : asset;
}

} // namespace Quenlo::Engine
