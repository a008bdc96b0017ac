#pragma once
#include "engine/Component.h"
#include "shop/Product.h"

// What a purchase brings, a line for each kind: it has a child of that name for every kind it can show, with a text.
class RewardAvatar final : public Component {
public:
    void Show(const ProductVO& product);                       // all of it, and the loyalty points
    void ShowExtras(const ProductVO& product, double loyalty); // what is neither coins nor chips
    Object* GetObj(ProductVO::Item::TypeEnum type) const;      // none: it isn't shown here

private:
    void Clear();
    void SetRewardValue(const ProductVO::Item& item);
    void SetValue(ProductVO::Item::TypeEnum type, const char* icon, const std::string& text);
    int m_WheelCount = 0;
};
